import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {OfferType} from 'App/api/records/catalog';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {useEffect, useEffectEvent, useRef} from 'react';

type Offers = readonly OfferType[];
type Params = ScreenProps<'Promotions'>['route']['params'];

/**
 * Returns the index of the selected tab, or of the first one if the route selects none. Links
 * select a tab by `tabName`, because they don't know the order of the tabs.
 */
const getSelectedIndex = (offers: Offers, {tabName, routeIndex = 0}: Params) => {
  const namedIndex = tabName ? offers.findIndex(({type}) => type === tabName) : -1;
  const index = namedIndex < 0 ? routeIndex : namedIndex;
  return offers[index] ? index : 0;
};

/** Stores the selected tab in the route, and reports it to analytics if it has changed. */
const useTabInRoute = (
  {navigation, route}: ScreenProps<'Promotions'>,
  {offers, index}: {offers: Offers; index: number},
) => {
  const {tabName} = route.params;
  const offer = offers[index];
  // Last reported tab. Opening the screen already reports a page view, so a tab that is visible
  // from the start counts as reported.
  const reported = useRef(offer?.type);
  const updateRoute = useEffectEvent(() => {
    if (!offer) {
      return;
    }
    navigation.setParams({routeIndex: index, tabName: undefined});
    const {type = ''} = offer;
    // Analytics also needs the previous tab. If no tab has been reported yet, use the first one.
    const previousType = reported.current ?? offers[0]?.type;
    if (reported.current !== type) {
      reported.current = type;
      navigation.setParams({referer: type, pageType: type.toLowerCase()});
      IvuAnalytics.setReferer(type);
      IvuAnalytics.hit(type.toLowerCase(), previousType);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: run again for another tab, or for a link that names one
  useEffect(() => updateRoute(), [offer?.type, tabName]);
};

/** Loads the kinds of promotions, and returns the selected one. */
export const useOffers = (props: ScreenProps<'Promotions'>) => {
  const {navigation, route} = props;
  const dispatch = useAppDispatch();
  const offers = useAppSelector(({catalog}) => catalog.offers);
  const hasFailed = useAppSelector(({catalog}) => catalog.hasOffersFailed);

  const load = () => dispatch(catalogActions.getOffersRequest());
  const loadMissing = useEffectEvent(() => {
    if (!offers) {
      load();
    }
  });
  useEffect(() => loadMissing(), []);

  const index = getSelectedIndex(offers ?? [], route.params);
  useTabInRoute(props, {offers: offers ?? [], index});
  const select = (next: number) => {
    if (offers?.[next]) {
      navigation.setParams({routeIndex: next, tabName: undefined});
    }
  };
  return {offers, offer: offers?.[index], index, hasFailed, load, select};
};
