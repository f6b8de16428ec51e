import "@fontsource/noto-sans-sc/400.css";
import "@fontsource/noto-sans-sc/700.css";
import "./style/index.css";
import { Phone } from "./phone/phone.ts";

await new Phone({ root: document.getElementById("desk")! }).start();
