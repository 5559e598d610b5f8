import {Loader} from 'App/components/ui/loading/Loader';
import {useOnReturn} from 'App/helpers/hooks/useOnReturn';
import {
  closeForeignTab,
  getToldAddress,
  REFUSED_TAB,
  showInForeignTab,
} from 'App/platform/foreignTab.web';
import {tellVisit} from 'App/platform/foreignVisit';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {AwayPage} from './AwayPage';
import type {ForeignPageProps} from './ForeignPage';

/**
 * Stands in the app while the page is in its tab. Where that leads nobody can see, so the server is asked
 * when the buyer is back; only the sample shop's pages tell it.
 */
export const ForeignPage = (props: ForeignPageProps) => {
  const {address, fields, name, judge, onDone, onReturn, onCancel} = props;
  const [isOpen, setIsOpen] = useState(true);
  const isOver = useRef(false);

  const open = () => {
    if (address) {
      setIsOpen(showInForeignTab(address, fields));
    }
  };
  const openNew = useEffectEvent(open);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another address is the reason
  useEffect(() => openNew(), [address]);
  useEffect(() => closeForeignTab, []);

  const receive = useEffectEvent((event: MessageEvent) => {
    const visited = getToldAddress(event);
    if (visited) {
      tellVisit(visited);
    }
    if (visited && !isOver.current && judge(visited, 'loaded') === 'done') {
      isOver.current = true;
      closeForeignTab();
      onDone(visited);
    }
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);
  useOnReturn(() => {
    if (address && !isOver.current) {
      onReturn?.();
    }
  });

  return address ? (
    <AwayPage
      {...(isOpen ? {title: `${name} открыта в\u00a0другой\u00a0вкладке`} : REFUSED_TAB)}
      onOpen={open}
      onCancel={onCancel}
    />
  ) : (
    <Loader style={StyleSheet.absoluteFill} />
  );
};
