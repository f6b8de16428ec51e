/*
 * Shows the facts of one task in three blocks: its dates, the departments and supervisor, and its
 * name. The task comes whole as the page's parameters, so nothing is asked of a service and the
 * column stays empty until the page is opened with one.
 */
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { definePage } from "#library/page";
import { makeBlock, makeFact } from "./facts.ts";

/** One task of a supervised item, as its chart has it. */
export default definePage("/supervise/supTaskDetail.html", { title: "督办任务详情" }, (page) => {
  const content = column({ isScrolling: true, backgroundColor: color.paper });
  page.add(content);
  return (task) => {
    // Without a `taskBeginEnd` the task counts as still running and 进行中 stands in place of a date.
    content.add(
      makeBlock(
        makeFact("计划开始:", task.planBeginDate),
        makeFact("计划结束:", task.planEndDate),
        makeFact("实际开始:", task.taskBeginDate),
        makeFact("实际结束:", task.taskBeginEnd || "进行中", { color: color.green }),
      ),
    );
    content.add(
      makeBlock(
        makeFact("主办单位:", task.creDeptName),
        makeFact("协办单位:", task.secondDept),
        makeFact("督办员:", task.supervisor),
      ),
    );
    content.add(makeBlock(makeFact("任务名称:", task.taskTitle, { isLong: true })));
  };
});
