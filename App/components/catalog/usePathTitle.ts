import {Constants} from 'App/config/Constants';
import {lookUp} from 'App/helpers/collections';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {toText} from 'App/helpers/server/coerce';
import type {RouteParams} from 'App/navigation/routes';
import {resolvedLinksSelector, stuffActions} from 'App/store/stuff';
import {pick} from 'es-toolkit/object/pick';
import {pickBy} from 'es-toolkit/object/pickBy';
import {isEqual} from 'es-toolkit/predicate/isEqual';

type ListRoute = RouteParams['Category'];

/** A list of one of these alone has its name from there. */
const NAMED = [
  'categoryId',
  'trademarkId',
  'slice',
  'offerId',
  'volumeDiscountId',
  'giftDiscountId',
] as const;
const PARTS = [...NAMED, 'treeId', 'seriesId', 'attrId', 'filterPageId'] as const;

const getParts = (params: ListRoute = {}) => pickBy(pick(params, PARTS), Boolean);

/**
 * What the site calls the list at its path, where neither its opener nor its data name it. Anybody can write a path
 * into an address: it counts only for the goods that it leads to.
 */
export const usePathTitle = (params: ListRoute) => {
  const {title, referer} = params;
  const dispatch = useAppDispatch();
  const found = useAppSelector(state =>
    lookUp(resolvedLinksSelector(state) ?? Constants.object, referer),
  );
  const parts = getParts(params);
  const isNamed =
    !!title || (Object.keys(parts).length === 1 && NAMED.some(name => parts[name] !== undefined));
  const asked = isNamed || found ? undefined : referer;
  useEffectWhenFocused(() => {
    if (asked) {
      dispatch(stuffActions.checkAppLink({links: [asked]}));
    }
  }, asked);
  return !isNamed && isEqual(getParts(found?.params), parts) ? toText(found?.params?.title) : '';
};
