import type { MarkdownIt } from "markdown-it";

const box = /^\[([ xX])\]\s+/;

/** Draws "- [ ] to do" and "- [x] done" with boxes. */
export function taskLists(md: MarkdownIt) {
  md.core.ruler.push("task_lists", ({ tokens, Token }) => {
    tokens.forEach(({ type, children }, i) => {
      const item = tokens[i - 2];
      const [text] = children ?? [];
      const [sign, tick] =
        (type === "inline" && item?.type === "list_item_open" && box.exec(text?.content ?? "")) || [];
      if (!sign || text?.type !== "text") return;
      item.attrJoin("class", "task");
      text.content = text.content.slice(sign.length);
      const task = new Token("task_box", "span", 0);
      task.content = tick?.trim() ?? "";
      children?.unshift(task);
    });
  });
  // Characters, so that a copied list keeps them.
  md.renderer.rules.task_box = (tokens, i) =>
    tokens[i]?.content
      ? '<span class="task-box" role="img" aria-label="Done">☑</span> '
      : '<span class="task-box" role="img" aria-label="To do">☐</span> ';
}
