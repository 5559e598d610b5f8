import {useEffect, useState} from 'react';
import type {useSitePage as useNativePage} from './sitePage';

/** Returns the tag that sets the base URL for the page's relative links and images. */
const toBase = (address: string) => {
  const base = document.createElement('base');
  base.href = address;
  return base.outerHTML;
};

/** Returns the page's HTML, or its URL if the site doesn't let the app read the page. */
const loadPage = async (address: string, signal: AbortSignal) => {
  try {
    const response = await fetch(address, {signal});
    if (response.ok) {
      return {html: toBase(response.url) + (await response.text())};
    }
  } catch {
    // The frame can still show the page.
  }
  return {uri: address};
};

/**
 * Loads the page as HTML if the site allows it, because browsers only let the app exchange messages
 * with such a page. Otherwise, returns the URL. Returns undefined until the first page or a new
 * `attempt` has loaded.
 */
export const useSitePage: typeof useNativePage = (source, attempt) => {
  const address = source && 'uri' in source ? source.uri : undefined;
  const [page, setPage] = useState<{source: typeof source; attempt: number}>();
  useEffect(() => {
    if (!address) {
      return;
    }
    const request = new AbortController();
    const load = async () => {
      const loaded = await loadPage(address, request.signal);
      if (!request.signal.aborted) {
        setPage({source: loaded, attempt});
      }
    };
    load();
    return () => request.abort();
  }, [address, attempt]);
  if (!address) {
    return source;
  }
  return page?.attempt === attempt ? page.source : undefined;
};
