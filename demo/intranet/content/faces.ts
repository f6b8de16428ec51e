/** Whose portrait has which number; even ones are women's. */
const faces: Record<string, number> = {
  张伟: 1,
  李娜: 2,
  何立群: 3,
  林月: 4,
  洛桑: 5,
  周晓彤: 6,
  罗建中: 7,
  钱晓云: 8,
  杨帆: 9,
  吴秀英: 10,
  赵磊: 11,
  孙悦: 14,
};

export const faceOf = (name = "") => faces[name];
