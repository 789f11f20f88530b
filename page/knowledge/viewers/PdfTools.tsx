import { AppTextInput } from "@kit/fields/text/AppTextInput";
import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppPagination } from "@kit/records/AppPagination";
import { AppIcon } from "@kit/text/AppIcon";
import { AppText } from "@kit/text/AppText";
import css from "./PdfDocumentViewer.module.css";

const [minScale, maxScale] = [1, 5];

export interface PdfToolsProps {
  pageCount: number;
  page: number;
  onPageChange: (page: number) => void;
  scale: number;
  onScaleChange: (scale: number) => void;
  /** The text in the field for a page number. */
  goToText: string;
  onGoToTextChange: (text: string) => void;
}

export function PdfTools({
  pageCount,
  page,
  onPageChange,
  scale,
  onScaleChange,
  goToText,
  onGoToTextChange,
}: PdfToolsProps) {
  return (
    <div className={css.tools}>
      <AppPagination
        totalCount={pageCount}
        pageSize={1}
        siblingCount={1}
        currentPage={page}
        onPageChange={onPageChange}
      />
      {pageCount > 1 && <AppIcon icon={Assets.icons.separator} />}
      <AppText>Go to page</AppText>
      <AppTextInput
        value={goToText}
        onChangeText={(text) => onGoToTextChange(text.replace(/\D/g, ""))}
        onTagAdded={(number) => onPageChange(Math.min(Math.max(Number(number), 1), pageCount))}
        inputMode="numeric"
        accessibilityLabel="Go to page"
        width={50}
      />
      <AppIcon icon={Assets.icons.separator} />
      <ZoomIcon
        icon={Assets.icons.zoomIn}
        name="Zoom in"
        isPossible={scale < maxScale}
        onPress={() => onScaleChange(scale + 1)}
      />
      <ZoomIcon
        icon={Assets.icons.zoomOut}
        name="Zoom out"
        isPossible={scale > minScale}
        onPress={() => onScaleChange(scale - 1)}
      />
    </div>
  );
}

interface ZoomIconProps {
  icon: IconDefinition;
  name: string;
  isPossible: boolean;
  onPress: () => void;
}

const ZoomIcon = ({ icon, name, isPossible, onPress }: ZoomIconProps) => (
  <AppIcon
    icon={icon}
    tooltip={name}
    color={isPossible ? "var(--primary)" : "var(--disabled_color)"}
    isClickable={isPossible}
    onPress={onPress}
  />
);
