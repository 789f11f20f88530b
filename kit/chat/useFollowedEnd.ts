import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from "react";

/** Keeps the end of a growing list in view while the reader is there. Somebody who reads further up is left alone. */
export function useFollowedEnd(list: RefObject<HTMLElement | null>, isAnswering: boolean) {
  const [isAtEnd, setIsAtEnd] = useState(true);
  const isFollowing = useRef(true);
  const lastTop = useRef(0);

  function follow(isWanted: boolean) {
    isFollowing.current = isWanted;
    setIsAtEnd(isWanted);
  }
  function stayAtEnd() {
    if (!list.current || !isFollowing.current) return;
    list.current.scrollTop = list.current.scrollHeight;
    lastTop.current = list.current.scrollTop;
  }
  function goToEnd() {
    follow(true);
    stayAtEnd();
  }

  function onScroll() {
    if (!list.current) return;
    const { scrollTop, scrollHeight, clientHeight } = list.current;
    // A growing text moves the end away by itself, so only scrolling up means that the reader has left it.
    if (scrollHeight - clientHeight - scrollTop <= 2) follow(true);
    else if (scrollTop < lastTop.current) follow(false);
    lastTop.current = scrollTop;
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: the references stay
  useLayoutEffect(() => {
    const element = list.current;
    if (!element) return;
    stayAtEnd();
    // Reports before the page is painted, so that the end never leaves the view.
    const observer = new ResizeObserver(stayAtEnd);
    observer.observe(element);
    if (element.firstElementChild) observer.observe(element.firstElementChild);
    return () => observer.disconnect();
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only the start of an answer counts
  useEffect(() => {
    if (!isAnswering) return;
    const timer = setTimeout(goToEnd, 100);
    return () => clearTimeout(timer);
  }, [isAnswering]);

  return { isAtEnd, onScroll, goToEnd };
}
