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

/** If a list has only one of these params, its title comes from the loaded data. */
const TITLED_PARAMS = [
  'categoryId',
  'trademarkId',
  'slice',
  'offerId',
  'volumeDiscountId',
  'giftDiscountId',
] as const;
const LIST_PARAMS = [...TITLED_PARAMS, 'treeId', 'seriesId', 'attrId', 'filterPageId'] as const;

const getListParams = (params: ListRoute = {}) => pickBy(pick(params, LIST_PARAMS), Boolean);

/**
 * Whether the loaded data contains the list's title. True for most lists with a single param, such
 * as a category.
 */
const isTitledByData = (listParams: ReturnType<typeof getListParams>) =>
  Object.keys(listParams).length === 1 &&
  TITLED_PARAMS.some(name => listParams[name] !== undefined);

/**
 * Title that the website uses for the list's path. Empty if the route or the loaded data already
 * contains a title.
 */
export const usePathTitle = (params: ListRoute) => {
  const {title, referer: path} = params;
  const dispatch = useAppDispatch();
  const listParams = getListParams(params);
  const needsTitle = !title && !isTitledByData(listParams);
  /** The list that the path leads to, once the server has resolved the path. */
  const resolved = useAppSelector(state =>
    lookUp(resolvedLinksSelector(state) ?? Constants.object, path),
  );
  const unresolvedPath = needsTitle && !resolved ? path : undefined;
  useEffectWhenFocused(() => {
    if (unresolvedPath) {
      dispatch(stuffActions.checkAppLink({links: [unresolvedPath]}));
    }
  }, unresolvedPath);

  // `referer` comes from the URL, so it may be the path of another list. Use its title only if it
  // leads to the same items.
  const leadsToSameItems = isEqual(getListParams(resolved?.params), listParams);
  return needsTitle && leadsToSameItems ? toText(resolved?.params?.title) : '';
};
