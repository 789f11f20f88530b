/** A public name, kept on purpose. */
export { AppSlider as default } from "@kit/layout/AppSlider";
