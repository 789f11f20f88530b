export { AppSlider as default } from "@kit/layout/AppSlider";
