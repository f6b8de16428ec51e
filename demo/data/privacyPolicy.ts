/** The sections of the portal's privacy policy: a heading and its paragraphs. */
const sections: [string, ...string[]][] = [
  [
    "一、我们收集的信息",
    "登录时：用户名、手机号码、短信验证码，以及您所在的单位和部门。",
    "使用时：设备型号、系统版本和消息推送标识，用于发送待办提醒和排查故障。",
    "开启刷脸登录时：用于比对的人脸照片。指纹由手机系统验证，不会离开您的手机。",
  ],
  [
    "二、我们如何使用信息",
    "仅用于身份认证、公文办理、消息提醒和安全审计，不用于广告，也不会向集团以外的单位或个人提供，法律法规另有规定的除外。",
  ],
  [
    "三、手机权限",
    "存储：保存公文附件和更新包。",
    "相机：扫描二维码、拍摄头像和刷脸登录。",
    "通知：提醒您有新的待办。",
    "您可以随时在手机的系统设置中关闭这些权限，其他功能不受影响。",
  ],
  [
    "四、信息的保存与保护",
    "信息保存在集团自有的服务器上，传输全程加密。密码和登录凭证只保存在手机的安全存储区。",
  ],
  [
    "五、您的权利",
    "您可以在“我的”中查看和更改个人设置、关闭刷脸登录并删除人脸照片。离职后，账号停用，相关信息按集团档案管理规定处理。",
  ],
  ["六、联系我们", "如有疑问，请通过“我的”中的“意见反馈”与我们联系。"],
];

/**
 * The first text of a section becomes its h2 and each further one a paragraph, however many there
 * are: the last section yields one heading and one p.
 */
const body = sections
  .map(([heading, ...texts]) => `<h2>${heading}</h2>${texts.map((text) => `<p>${text}</p>`).join("")}`)
  .join("\n");

/**
 * A complete page that brings its styles along and loads nothing else. It is put together once,
 * after body, which it needs. The charset keeps the Chinese text readable, and the viewport makes
 * phones use their own width instead of that of a desktop page.
 */
export const privacyPolicy = `<!doctype html><html lang="zh"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>澜启通隐私政策</title>
<style>
  body { margin: 0; padding: 20px 18px 24px; font-size: 15px; line-height: 1.7; color: #333 }
  h1 { margin: 0; font-size: 20px; text-align: center }
  .date { margin: 4px 0 16px; text-align: center; font-size: 13px; color: #757575 }
  h2 { margin: 18px 0 4px; font-size: 16px }
  p { margin: 0 0 6px }
</style>
<h1>澜启通隐私政策</h1>
<p class="date">2024年1月1日起施行</p>
<p>澜启通是中国澄岭集团员工的移动办公平台。使用前，请您了解我们如何处理您的个人信息。</p>
${body}</html>`;
