import type {OfferType} from 'App/api/records/catalog';
import type {ReactElement} from 'react';
import {OfferList} from './OfferList';
import {OfferPage} from './OfferPage';

export type OfferContentProps = {
  offer: OfferType;
  /** Scrolls away with the promotions. */
  header: ReactElement;
  /** A swipe sideways: 1 leads on, -1 back. */
  onSwipe: (step: number) => void;
};

/** One kind of promotions, as a list or as the site's page of them. */
export const OfferContent = (props: OfferContentProps) =>
  props.offer.isWebView ? <OfferPage {...props} /> : <OfferList {...props} />;
