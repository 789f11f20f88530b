import "@kit/foundation/theme/ground.css";
import "./frame/fonts.css";
import { PageEntry } from "./frame/PageEntry";

PageEntry(document.getElementById("root"));
