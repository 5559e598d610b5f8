import {useEffect, useState} from 'react';
import type {useSitePage as useNativePage} from './sitePage';

/** Sets the base URL for the page's relative links and images. */
const toBase = (address: string) => {
  const base = document.createElement('base');
  base.href = address;
  return base.outerHTML;
};

/**
 * Loads the page as HTML if the site allows it, because browsers only let the app exchange messages
 * with such a page. Otherwise, returns the URL. Returns undefined while an attempt is loading.
 */
export const useSitePage: typeof useNativePage = (source, attempt) => {
  const address = source && 'uri' in source ? source.uri : undefined;
  const [page, setPage] = useState<{source: typeof source; attempt: number}>();
  useEffect(() => {
    if (!address) {
      return;
    }
    const request = new AbortController();
    const read = async () => {
      const response = await fetch(address, {signal: request.signal});
      return response.ok ? {html: toBase(response.url) + (await response.text())} : undefined;
    };
    read()
      .catch(() => undefined)
      .then(found => request.signal.aborted || setPage({source: found ?? {uri: address}, attempt}));
    return () => request.abort();
  }, [address, attempt]);
  if (!address) {
    return source;
  }
  return page?.attempt === attempt ? page.source : undefined;
};
