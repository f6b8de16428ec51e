/*
 * Offers a button for each device ability, such as fingerprint, camera, scanner, calls and
 * location. A click starts the ability, and most results come back through handlers made by seen,
 * which show them as a toast.
 */
import { Orv, toast, util } from "#framework";

/**
 * Makes a handler that names its outcome: seen("code") called with "123" shows "code: 123". A
 * missing value leaves the part after the colon empty, and the whole text is cut to 60 characters.
 */
const seen = (what: string) => (value?: unknown) => toast(`${what}: ${String(value ?? "")}`.slice(0, 60));

function openDocument() {
  const path = "sd://com.quillmere.mobile.portal/temp/通知.txt";
  // The file has to exist before the reader is given its path.
  Orv.FileUtil.writeFile(path, "关于召开年度工作会议的通知\n\n各部门：\n请准时参加。".repeat(12));
  const reader = { waterMarkText: "信息技术部 张伟", openMode: "ReadOnly", copyEnable: false };
  util.openWPS(reader, path, path, seen("closed"), seen("refused"));
}

const abilities: Record<string, () => void> = {
  指纹: () => util.openTouchID("请认证指纹：信息技术部 张伟", seen("passed"), seen("failed")),
  人脸: () => util.faceRecognition({}, seen("face"), seen("no face")),
  扫码: () => util.startBarCodeScanner(seen("code"), seen("no code")),
  拍照: () => util.startCamera("photo", null, null, seen("photo"), seen("no photo")),
  // Cropping needs the path of the picture, so it starts in the handler of the selection.
  裁剪: () => util.selectCameraPhoto((path) => util.cropImage(path, 300, 300, seen("part"))),
  看图: () => util.browseImage(["/images/me/callUs.png", "/images/app.png"], 1),
  文档: openDocument,
  电话: () => util.tel("13800000001"),
  短信: () => util.openSystemSms("13800000001", "您好"),
  浏览器: () => util.browser("https://example.com/a?b=1"),
  定位: () => util.locate({ onSuccess: seen("place"), onFailure: seen("no place") }),
};

/**
 * The keys become the buttons' words, in the order in which they are written above.
 */
export const device = () =>
  Object.entries(abilities).map(([value, act]) => {
    const button = new Orv.Button({ value, width: "100%", height: 40 });
    button.addEvent("onClick", act);
    return button;
  });
