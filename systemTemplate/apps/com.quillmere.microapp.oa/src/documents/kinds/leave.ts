import type { DocForm } from "./form.ts";

/** 领导请假 */
export const leave: DocForm = {
  captions: 120,
  groups: [
    [
      ["序列号:", "SERIAL"],
      ["标题：", "TITLE", { isTitle: true }],
      ["请假人：", "APPLY_USERNAME"],
      ["职务或职称：", "DUTY"],
      ["累计工作年限：", "WORK_YEARS"],
      ["请假类型：", "LEAVE_TYPE"],
      ["休假种类：", "VACATION_TYPES"],
      ["开始时间：", "START_DATE"],
      ["结束时间：", "END_DATE"],
      ["请假天数：", "DAY_NUM"],
      ["所在部门：", "DEPT_NAME"],
      ["区域：", "AREA"],
      ["休假地点：", "VACATION_PLACE"],
      ["受理人：", "ACCEPTOR"],
      ["审批人：", "APPROVAL_USER"],
      ["批准时间：", "APPROVE_TIME"],
      ["销假时间：", "CANCEL_TIME"],
      ["实际天数：", "TRUE_DAYS"],
      ["事由：", "SHIYOU"],
      ["备注：", "REMARK"],
    ],
  ],
};

/** 银行领导请假 */
export const leaderLeave: DocForm = {
  captions: 130,
  groups: [
    [
      ["姓名：", "APPLY_USERNAME"],
      ["部门：", "DEPT_NAME"],
      ["职务：", "DUTY"],
      ["参加工作时间：", "jobDate"],
      ["请假类型：", "LEAVE_TYPES"],
      ["请假开始时间：", "START_DATE"],
      ["请假结束时间：", "END_DATE"],
      ["请假天数：", "DAY_NUM"],
      ["假期所在地：", "VACATION_PLACE"],
      ["其他说明：", "REMARK"],
    ],
  ],
};
