import {Loader} from 'App/components/ui/loading/Loader';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {
  BLOCKED_TAB,
  closeExternalTab,
  getVisitedUrl,
  showInExternalTab,
} from 'App/platform/externalTab.web';
import {reportVisit} from 'App/platform/externalVisit';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import type {ExternalPageProps} from './ExternalPage';
import {ExternalPageNotice} from './ExternalPageNotice';

/** Calls `onVisit` with each URL that the page in the other tab reports. */
const useVisitedUrls = (onVisit: (url: string) => void) => {
  const receive = useEffectEvent((event: MessageEvent) => {
    const url = getVisitedUrl(event);
    if (url) {
      onVisit(url);
    }
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);
};

/**
 * Notice in the app while the page is open in another tab. The app can't see where that tab
 * navigates, so it asks the server when the user returns. `decide` is only called in the sample
 * shop, whose pages report their URLs.
 */
export const ExternalPage = (props: ExternalPageProps) => {
  const {address, fields, name, decide, onDone, onReturn, onCancel} = props;
  const [isOpen, setIsOpen] = useState(true);
  const isDone = useRef(false);

  const open = () => {
    if (address) {
      setIsOpen(showInExternalTab(address, fields));
    }
  };
  const openNew = useEffectEvent(open);
  // biome-ignore lint/correctness/useExhaustiveDependencies: open the tab again for another URL
  useEffect(() => openNew(), [address]);
  useEffect(() => closeExternalTab, []);

  useVisitedUrls(url => {
    reportVisit(url);
    if (!isDone.current && decide(url, 'loaded') === 'done') {
      isDone.current = true;
      closeExternalTab();
      onDone(url);
    }
  });
  useOnForeground(() => {
    if (address && !isDone.current) {
      onReturn?.();
    }
  });

  if (!address) {
    return <Loader style={StyleSheet.absoluteFill} />;
  }
  const message = isOpen ? {title: `${name} открыта в\u00a0другой\u00a0вкладке`} : BLOCKED_TAB;
  return <ExternalPageNotice {...message} onOpen={open} onCancel={onCancel} />;
};
