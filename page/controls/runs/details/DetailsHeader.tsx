import { ActionLink } from "@kit/buttons/ActionLink";
import { Assets } from "@kit/foundation/Assets";
import { useObservable } from "@kit/foundation/ObservableValue";
import { AppText } from "@kit/text/AppText";
import { isLargeScreen } from "@page/state/appValues";
import { useState } from "react";
import { ActionButton } from "../../ActionButton";
import { SmallModal } from "../../SmallModal";
import css from "./DetailsHeader.module.css";

interface DetailsHeaderProps {
  title: string;
  onDownload?: () => void;
  onTrain?: () => void;
}

/** The heading with its buttons. In narrow windows the buttons are in a menu. */
export function DetailsHeader({ title, onDownload, onTrain }: DetailsHeaderProps) {
  const isLarge = useObservable(isLargeScreen);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const train = onTrain && <ActionButton title="Train" onPress={onTrain} />;
  return (
    <header className={css.header}>
      <AppText fontWeight="bold" className={css.title}>
        {title}
      </AppText>
      {isLarge ? (
        <div className={css.buttons}>
          {/* The button for the next step stands out: that is "Download" only when nothing can be trained. */}
          {onDownload && <ActionButton title="Download" isSecondary={Boolean(train)} onPress={onDownload} />}
          {train}
        </div>
      ) : (
        <ActionButton title="Actions" style={{ marginLeft: 0 }} onPress={() => setIsMenuOpen(true)} />
      )}
      <SmallModal
        isModalOpen={isMenuOpen && !isLarge}
        setIsModalOpen={setIsMenuOpen}
        closeModal={() => setIsMenuOpen(false)}
        modalTitle="Actions"
        height="auto"
      >
        {onDownload && (
          <ActionLink
            leftIcon={Assets.icons.save}
            onPress={() => {
              setIsMenuOpen(false);
              onDownload();
            }}
          >
            Download
          </ActionLink>
        )}
        {train}
      </SmallModal>
    </header>
  );
}
