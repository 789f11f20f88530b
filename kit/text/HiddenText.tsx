import type { HTMLAttributes } from "react";
import css from "./HiddenText.module.css";
import { useTranslate } from "./translation";

interface HiddenTextProps extends HTMLAttributes<HTMLElement> {
  as?: "div" | "h1" | "h2";
  children: string;
}

/** What the eye sees from the screen itself, and a screen reader has to be told. */
export const HiddenText = ({ as: Tag = "div", children, ...rest }: HiddenTextProps) => (
  <Tag {...rest} className={css.hidden}>
    {useTranslate()(children)}
  </Tag>
);
