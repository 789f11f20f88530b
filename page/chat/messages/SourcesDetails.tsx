import type { SourcesSelection } from "@kit/chat/answerDetails";
import type { InternetSearchResult } from "@kit/chat/ChatMessageMetadata";
import { openWebPage } from "@kit/chat/media/openAddress";
import { Assets } from "@kit/foundation/Assets";
import type { IconDefinition } from "@kit/foundation/icons/icons";
import { AppExpander } from "@kit/layout/AppExpander";
import { AppText } from "@kit/text/AppText";
import { useTranslate } from "@kit/text/translation";
import { AppLoader } from "@kit/waiting/AppLoader";
import { FailedList } from "@page/controls/records/FailedList";
import { NerChipsList } from "@page/documents/chunks/NerChipsList";
import { SourceChunkItem } from "@page/documents/chunks/SourceChunkItem";
import type { ReactNode } from "react";
import { FunctionCallItem } from "./FunctionCallItem";
import { FunctionResponseRow } from "./FunctionResponseRow";
import css from "./SourcesDetails.module.css";
import { useSourceChunks } from "./useSourceChunks";

/** The sources of an answer, by kind: pieces of documents, web pages and functions. */
export function SourcesDetails({ selectedSources }: { selectedSources?: Partial<SourcesSelection> }) {
  const { docs, webPages, fn } = selectedSources ?? {};
  const { chunks, isLoading, tryAgain } = useSourceChunks(docs ?? []);
  if (isLoading) return <AppLoader visible caption="Loading..." />;

  const icons = Assets.icons;
  const functionRows = (Row: typeof FunctionCallItem, ...types: string[]) =>
    (fn ?? [])
      .filter(({ type }) => types.includes(type ?? ""))
      // biome-ignore lint/suspicious/noArrayIndexKey: an answer may call one function twice
      .map((call, position) => <Row key={position} fn={call} />);

  return (
    // The key makes the sections open again for another answer.
    <div key={JSON.stringify(selectedSources)}>
      {chunks ? (
        <Section label="Documentation" icon={icons.notes}>
          {chunks.map((chunk, position) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a removed chunk has no name
            <div key={position}>
              <SourceChunkItem {...chunk} selectedSources={docs ?? []} />
              <NerChipsList ners={chunk?.ners} chunk_id={chunk?.chunk_id} showHover={false} />
            </div>
          ))}
        </Section>
      ) : (
        <FailedList caption="The documents could not be loaded" onRetry={tryAgain} />
      )}
      <Section label="Webpages" icon={icons.internet}>
        {(webPages ?? []).filter(isPage).map((page, position) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a search may find one page twice
          <WebPageRow key={position} page={page} />
        ))}
      </Section>
      <Section label="API functions" icon={icons.api}>
        {functionRows(FunctionResponseRow, "api")}
      </Section>
      <Section label="Python functions" icon={icons.code}>
        {functionRows(FunctionResponseRow, "code")}
      </Section>
      <Section label="DB functions" icon={icons.data}>
        {functionRows(FunctionResponseRow, "db")}
      </Section>
      <Section label="Chat functions" icon={icons.quantumChat}>
        {functionRows(FunctionCallItem, "suggestion", "nextQuestion", "script")}
      </Section>
      <Section label="HTML functions" icon={icons.html}>
        {functionRows(FunctionCallItem, "html")}
      </Section>
    </div>
  );
}

const isPage = ({ vq_type }: InternetSearchResult) => vq_type === "news" || vq_type === "search";

function Section({ label, icon, children }: { label: string; icon: IconDefinition; children: ReactNode[] }) {
  const translate = useTranslate();
  const count = children.length;
  return (
    <AppExpander
      title={`${translate(label)} (${count})`}
      icon={icon}
      isExpandedOnLoad={count > 0}
      isEnabled={count > 0}
    >
      <div className={css.rows}>{children}</div>
    </AppExpander>
  );
}

const WebPageRow = ({ page: { vq_type, title, link } }: { page: InternetSearchResult }) => (
  <AppText
    preventTranslation
    isClickable
    onPress={() => openWebPage(link)}
    color="var(--primary_text)"
    leftIcon={vq_type === "news" ? Assets.icons.news : Assets.icons.web}
    iconSize={16}
  >
    {title}
  </AppText>
);
