import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {lookUp} from 'App/helpers/collections';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useAnnounceChange} from 'App/helpers/hooks/useAnnouncement';
import {useDocumentTitle} from 'App/helpers/hooks/useDocumentTitle';
import type {RouteParams} from 'App/navigation/routes';
import {getCountItems} from 'App/store/catalog/itemLists';
import {promoCategorySelector} from 'App/store/category';
import type {RootState} from 'App/store/rootReducer';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {usePathTitle} from './usePathTitle';

type HeaderTitleListProps = {
  /** Replaces the title of the route. */
  title?: string;
  withoutCount?: boolean;
  withoutSeparator?: boolean;
};

type TitleParams = RouteParams['Category'];

const SLICES: Record<string, string> = {
  is_hit: 'Хиты продаж',
  is_loco: 'Суперцены',
  has_discount: 'Скидки',
  is_markdown: 'Уценка',
  ...Object.fromEntries(Constants.noveltySlices.map(slice => [slice, 'Новинки'])),
};

const selectPromotionName = ({catalog}: RootState, params: TitleParams) => {
  const {volumeDiscountId, giftDiscountId, offerId} = params;
  return (
    catalog.volumeDiscounts?.find(({id}) => id === volumeDiscountId)?.name ??
    catalog.giftsDiscount?.find(({id}) => id === giftDiscountId)?.name ??
    (offerId ? catalog.offer[offerId]?.name : undefined)
  );
};

const NO_BREAK_SPACE = '\u00A0';

/**
 * Title of a list. If the list was opened from a URL, `params` contains only ids, so the title
 * comes from the store or the server.
 */
const useListTitle = (params: TitleParams) => {
  const {title, categoryId, trademarkId, slice} = params;
  const category = useAppSelector(state => promoCategorySelector(state, categoryId));
  const brand = useAppSelector(({trademarks}) =>
    trademarkId ? trademarks.info[trademarkId]?.name : undefined,
  );
  const promotion = useAppSelector(state => selectPromotionName(state, params));
  const pathTitle = usePathTitle(params);
  const name =
    title ||
    pathTitle ||
    category?.h2_title ||
    category?.name ||
    promotion ||
    lookUp(SLICES, slice);
  // For a category of a brand, show both names.
  if (brand && categoryId && name && !name.includes(brand)) {
    return `${brand} - ${name}`;
  }
  return name ?? brand;
};

/** Title of the current list, with the number of its items. */
export const HeaderTitleList = (props: HeaderTitleListProps) => {
  const {withoutCount, withoutSeparator} = props;
  const {route} = usePressOrigin();
  const routeTitle = useListTitle(route?.params ?? {});
  const title = props.title || routeTitle;
  const count = useAppSelector(state => getCountItems(state, route?.key ?? ''));
  const styles = useStyles();
  useDocumentTitle(title);
  useAnnounceChange(!!title && !!count && `${title}, ${count}`);
  return (
    <>
      <View style={[styles.header, ApplicationStyles.layoutPadding]} testID={route?.name}>
        <FText style={styles.title} accessibilityRole="header">
          {title}
          {!!count && !withoutCount && (
            <FText style={styles.count}>{` ${count.replace(' ', NO_BREAK_SPACE)}`}</FText>
          )}
        </FText>
      </View>
      {!withoutSeparator && <Separator />}
    </>
  );
};

const useStyles = themed(theme => ({
  // Reserve the height while the title loads.
  header: {minHeight: 50, paddingTop: 12, paddingBottom: 8},
  title: {...Fonts.type.bold24, color: theme.text},
  count: {...Fonts.type.bold14, lineHeight: 28, color: theme.textMuted},
}));
