const type = {
  document: 0x03e8,
  slideList: 0x0ff0,
  slide: 0x03f3,
  wideText: 0x0fa0,
  narrowText: 0x0fa8,
  places: 0x1772,
};

interface Atom {
  type: number;
  /** Tells records of one type apart. */
  instance: number;
  start: number;
  end: number;
  hasParts: boolean;
}

/**
 * The words of each slide in PowerPoint's old format: records within records. The list of slides has what stands in
 * their outlines; the slides themselves lie elsewhere, by a table of places that each saving adds to.
 */
export function wordsOfSlides(bytes: Uint8Array): string[] {
  const view = new DataView(bytes.buffer);

  const partsOf = (start: number, end: number): Atom[] => {
    const parts: Atom[] = [];
    for (let place = start; place + 8 <= end; place = parts.at(-1)!.end) {
      const flags = view.getUint16(place, true);
      parts.push({
        type: view.getUint16(place + 2, true),
        instance: flags >> 4,
        start: place + 8,
        end: Math.min(end, place + 8 + view.getUint32(place + 4, true)),
        hasParts: (flags & 15) === 15,
      });
    }
    return parts;
  };
  const read = (atom: Atom): string[] => {
    if (atom.hasParts) return partsOf(atom.start, atom.end).flatMap(read);
    const text = bytes.subarray(atom.start, atom.end);
    if (atom.type === type.wideText) return [new TextDecoder("utf-16le").decode(text)];
    return atom.type === type.narrowText ? [new TextDecoder("windows-1252").decode(text)] : [];
  };

  const all = partsOf(0, bytes.length);
  const places = readPlaces(
    view,
    all.filter((atom) => atom.type === type.places),
  );
  const main = all.findLast((atom) => atom.type === type.document);
  const list =
    main && partsOf(main.start, main.end).find((atom) => atom.type === type.slideList && atom.instance === 0);
  const slides: string[][] = [];
  for (const atom of list ? partsOf(list.start, list.end) : []) {
    if (atom.type !== type.slide) slides.at(-1)?.push(...read(atom));
    else {
      const place = places.get(view.getUint32(atom.start, true));
      slides.push(place === undefined ? [] : read(partsOf(place, bytes.length)[0]!));
    }
  }
  return slides.map((texts) => texts.join("\n").replace(/[\r\v]/g, "\n"));
}

/** Each entry has the number of its first record, how many follow it, and then where each of them lies. */
function readPlaces(view: DataView, tables: Atom[]) {
  const places = new Map<number, number>();
  for (const { start, end } of tables) {
    for (let place = start; place + 4 <= end; ) {
      const entry = view.getUint32(place, true);
      const [first, count] = [entry & 0xfffff, entry >>> 20];
      for (let index = 0; index < count; index++)
        places.set(first + index, view.getUint32(place + 4 + index * 4, true));
      place += 4 + count * 4;
    }
  }
  return places;
}
