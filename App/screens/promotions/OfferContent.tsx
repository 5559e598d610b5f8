import type {OfferType} from 'App/api/records/catalog';
import type {ReactElement} from 'react';
import {OfferList} from './OfferList';
import {OfferPage} from './OfferPage';

export type OfferContentProps = {
  offer: OfferType;
  /** Rendered above the promotions, and scrolls with them. */
  header: ReactElement;
  /** Called after a horizontal swipe. `step` is 1 for the next tab and -1 for the previous one. */
  onSwipe: (step: number) => void;
};

/** Promotions of one kind, either as a list or as a page of the website. */
export const OfferContent = (props: OfferContentProps) =>
  props.offer.isWebView ? <OfferPage {...props} /> : <OfferList {...props} />;
