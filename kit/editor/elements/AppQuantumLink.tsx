import type { RenderElementProps } from "slate-react";
import { useFocused, useSelected, useSlateStatic } from "slate-react";
import { removeLink } from "../behaviour/insertLink";
import css from "./AppQuantumLink.module.css";
import { RemoveButton } from "./RemoveButton";
import { webLink } from "./webLink";

interface AppQuantumLinkProps extends Pick<RenderElementProps, "attributes" | "children"> {
  href: unknown;
}

export function AppQuantumLink({ attributes, children, href }: AppQuantumLinkProps) {
  return (
    <a {...attributes} {...webLink(href)} className={css.link} title={String(href ?? "")}>
      {children}
      <RemoveLinkButton />
    </a>
  );
}

function RemoveLinkButton() {
  const editor = useSlateStatic();
  const isShown = useSelected({ suppressThrow: true });
  const isFocused = useFocused();
  if (!isShown || !isFocused) return null;
  return <RemoveButton label="Remove Link" className={css.remove} onPress={() => removeLink(editor)} />;
}
