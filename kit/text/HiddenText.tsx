import type { HTMLAttributes } from "react";
import css from "./HiddenText.module.css";
import { useTranslate } from "./translation";

interface HiddenTextProps extends HTMLAttributes<HTMLElement> {
  as?: "div" | "h1" | "h2";
  children: string;
}

/** Text for screen readers only. Others can see from the screen what it says. */
export const HiddenText = ({ as: Tag = "div", children, ...rest }: HiddenTextProps) => (
  <Tag {...rest} className={css.hidden}>
    {useTranslate()(children)}
  </Tag>
);
