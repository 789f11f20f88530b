/*
 * Draws the web results of an answer as a row of tiles, grouped by kind. `InternetSearch` picks
 * and orders the results and chooses the content for each kind, with `Offer` for products.
 * `ResultLink` then wraps that content in a link where the address allows it. No state is kept, so
 * the output follows from the list alone.
 */
import { AppText } from "@kit/text/AppText";
import type { ReactNode } from "react";
import type { InternetSearchResult } from "./ChatMessageMetadata";
import css from "./InternetSearch.module.css";
import { isWebAddress } from "./media/openAddress";

/**
 * The order here is the order on the screen; a kind that is not listed is not drawn.
 */
const shownKinds = ["images", "videos", "shopping"];

/** The pictures, videos and offers that an answer found on the web. The panel with its sources lists the rest. */
export function InternetSearch({ internetSearch }: { internetSearch: readonly InternetSearchResult[] }) {
  // One pass over the list for each kind groups the results and keeps their order within a kind:
  // shopping, images, news, images becomes images, images, shopping.
  const results = shownKinds.flatMap((kind) => internetSearch.filter((result) => result.vq_type === kind));
  return (
    <div className={css.results}>
      {results.map((result, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a search may find the same thing twice
        <ResultLink key={position} result={result}>
          {result.vq_type === "images" && <img src={result.thumbnailUrl} alt="vq_image" />}
          {result.vq_type === "videos" && (
            <>
              <img src={result.imageUrl} alt="vq_image" />
              <span aria-hidden="true">►</span>
            </>
          )}
          {result.vq_type === "shopping" && <Offer offer={result} />}
        </ResultLink>
      ))}
    </div>
  );
}

function ResultLink({
  result: { vq_type, link, title },
  children,
}: {
  result: InternetSearchResult;
  children: ReactNode;
}) {
  const look = { className: css.result, "data-kind": vq_type };
  // Without a link that `isWebAddress` accepts, the tile still shows, but as a plain span that
  // cannot be clicked.
  if (!isWebAddress(link)) return <span {...look}>{children}</span>;
  const name = title ?? (URL.canParse(link) ? new URL(link).host : link);
  return (
    <a {...look} href={link} target="_blank" rel="noopener noreferrer" aria-label={name}>
      {children}
    </a>
  );
}

const Offer = ({ offer: { imageUrl, title, price, delivery } }: { offer: InternetSearchResult }) => (
  <>
    <img src={imageUrl} alt="vq_image" />
    <AppText preventTranslation fontWeight="bold" numberOfLines={9} className={css.title}>
      {title}
    </AppText>
    <AppText preventTranslation className={css.line}>
      Price - <b>{price}</b>
    </AppText>
    <AppText preventTranslation fontWeight="bold" numberOfLines={9} className={css.line}>
      {delivery}
    </AppText>
  </>
);
