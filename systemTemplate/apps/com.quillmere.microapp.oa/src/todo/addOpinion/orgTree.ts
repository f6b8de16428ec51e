import { makeOrgLevels, type OrgNode } from "#library/lists/orgLevels";
import { makePickList } from "#library/lists/pickList";
import { fill } from "#library/looks/layout";
import { definePage } from "#library/page";
import { closePage } from "#library/pages";
import { readOaUser } from "#library/people/user";

/** Whose opinion is written down for them: a tap on the person is enough. */
export default definePage("/todo/addOpinion/orgTree.html", { title: "选择人员" }, (page) => ({ type }) => {
  const list = makePickList<OrgNode>({
    emptyWords: "暂无人员",
    isTickLast: true,
    kindOf: ({ isPerson }) => (isPerson ? "plain" : "open"),
    onTap(node) {
      if (node.isPerson) closePage<"/todo/addOpinion/orgTree.html">({ bean: node.record });
      else levels.enter(node);
    },
  });
  const levels = makeOrgLevels({
    root: "全部",
    list,
    ask(above) {
      const { orgId, deptId, unitDeptId } = readOaUser() ?? {};
      // The leaders of departments are looked for in the person's own unit.
      const first = type === "3" ? unitDeptId : "";
      const place = { deptId: above ? above.deptId : first, nodeType: above?.record.owntype ?? "" };
      return ["TARNOA_POST_ADDOPINION_ORGTREE", { orgId, ...place, curDeptId: deptId, buttonType: type }];
    },
  });
  fill(page, levels.parts);
  levels.start();
});
