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
  // Analytics gets a page view when the screen opens. If the tabs are already loaded by then, don't
  // report the first visible tab again.
  const reported = useRef(offer?.type);
  const updateRoute = useEffectEvent(() => {
    if (!offer) {
      return;
    }
    navigation.setParams({routeIndex: index, tabName: undefined});
    const {type = ''} = offer;
    // If the tabs weren't loaded when the screen opened, the first one counts as the previous tab.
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
