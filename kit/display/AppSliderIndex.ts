export { AppSlider as default } from "./AppSlider";
