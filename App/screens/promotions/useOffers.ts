import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {useEffect, useEffectEvent, useRef} from 'react';

/**
 * Loads the kinds of promotions, and returns the selected one. Links select it by `tabName`,
 * because they don't know the order of the tabs.
 */
export const useOffers = ({navigation, route}: ScreenProps<'Promotions'>) => {
  const {routeIndex = 0, tabName} = route.params;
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

  const namedIndex = tabName ? (offers?.findIndex(({type}) => type === tabName) ?? -1) : -1;
  const requestedIndex = namedIndex < 0 ? routeIndex : namedIndex;
  const index = offers?.[requestedIndex] ? requestedIndex : 0;
  const offer = offers?.[index];

  // Analytics gets a page view when the screen opens. If the tabs are already loaded by then, don't
  // report the first visible tab again.
  const reported = useRef(offer?.type);
  /** Stores the selected tab in the route, and reports it to analytics if it has changed. */
  const updateRoute = useEffectEvent(() => {
    if (!offer) {
      return;
    }
    const {type = ''} = offer;
    const lastType = reported.current ?? offers?.[0]?.type;
    navigation.setParams({routeIndex: index, tabName: undefined});
    if (reported.current !== type) {
      reported.current = type;
      navigation.setParams({referer: type, pageType: type.toLowerCase()});
      IvuAnalytics.setReferer(type);
      IvuAnalytics.hit(type.toLowerCase(), lastType);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: run again for another tab, or for a link that names one
  useEffect(() => updateRoute(), [offer?.type, tabName]);

  return {
    offers,
    offer,
    index,
    hasFailed,
    load,
    select: (next: number) => {
      if (offers?.[next]) {
        navigation.setParams({routeIndex: next, tabName: undefined});
      }
    },
  };
};
