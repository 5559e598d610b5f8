import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord} from 'App/api/records/banner';
import type {CategoryChip} from 'App/api/records/itemList';
import {BannerPicture} from 'App/components/banners/BannerPicture';
import {useOpenBanner} from 'App/components/banners/useOpenBanner';
import {Search} from 'App/components/icons';
import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {formatCount} from 'App/helpers/text/plurals';
import {selectAppliedFilters} from 'App/store/catalog/filters';
import {metaSelector, selectPagedItems} from 'App/store/catalog/itemLists';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {capitalize} from 'es-toolkit/string/capitalize';
import {useEffect, useEffectEvent} from 'react';
import {TouchableOpacity, useWindowDimensions, View} from 'react-native';
import {CategoryChips} from './CategoryChips';
import {RelatedHeader} from './RelatedHeader';
import {SearchAutocorrect} from './SearchAutocorrect';

type SearchListHeaderProps = {
  itemListID: string;
  /** Text that the user searched for. */
  query: string;
  /** Name of the category that the search is narrowed to. */
  selectedFilterName?: string;
  onClearFilters: () => void;
  onPressChips: (chip: CategoryChip) => void;
};

/** From this length on, the query and the category are on separate lines. */
const LONG_QUERY = 60;

type ChosenCategoryProps = Pick<SearchListHeaderProps, 'itemListID' | 'onClearFilters'> & {
  query: string;
  name: string;
};

const ChosenCategory = ({itemListID, query, name, onClearFilters}: ChosenCategoryProps) => {
  const styles = useStyles();
  const total = useAppSelector(state => metaSelector(state, itemListID)?.totalCountWithoutFilters);
  const shownQuery = <FText style={styles.query}>{capitalize(query)} </FText>;
  const category = <FText style={styles.category}>в категории «{name}»</FText>;
  const seeAll = () => {
    IvuAnalytics.clickSearchViewAllCategories();
    onClearFilters();
  };
  return (
    <View style={styles.chosen} testID="categoryBlock">
      {query.length < LONG_QUERY ? (
        <FText numberOfLines={2}>
          {shownQuery}
          {category}
        </FText>
      ) : (
        <>
          <FText numberOfLines={2}>{shownQuery}</FText>
          <FText numberOfLines={2}>{category}</FText>
        </>
      )}
      <TouchableOpacity style={styles.all} onPress={seeAll} accessibilityRole="button">
        <Search color={styles.allText.color} />
        <FText style={styles.allText}>Искать во всех категориях</FText>
        {!!total && <FText style={styles.count}>{formatCount(total)}</FText>}
      </TouchableOpacity>
    </View>
  );
};

/** Width of a banner divided by its height. */
const BANNER_RATIO = 5.5;
const MAX_BANNER_HEIGHT = 144;

const SearchBanner = ({banner}: {banner: BannerRecord}) => {
  const styles = useStyles();
  const {width} = useWindowDimensions();
  const height = Math.min((width - 2 * LAYOUT_INDENT) / BANNER_RATIO, MAX_BANNER_HEIGHT);
  const {route} = usePressOrigin();
  const reportView = useEffectEvent(() => IvuAnalytics.bannerView(banner, 0, 0, undefined, route));
  // biome-ignore lint/correctness/useExhaustiveDependencies: run for each new banner
  useEffect(() => void reportView(), [banner.id]);
  const openBanner = useOpenBanner(0);
  return (
    <BannerPicture
      banner={banner}
      style={[styles.banner, {height}]}
      onPress={banner.url ? openBanner : undefined}
    />
  );
};

export const SearchListHeader = (props: SearchListHeaderProps) => {
  const {itemListID, query, selectedFilterName} = props;
  const styles = useStyles();
  const {suggest, banner, categoryChips} = useAppSelector(state =>
    selectPagedItems(state, itemListID),
  );
  const isFiltered = useAppSelector(
    state => Object.keys(selectAppliedFilters(state, itemListID)).length > 0,
  );
  /** Query that the server has searched for instead. */
  const newQuery = suggest?.q;
  const hasNewQuery = !!query && !!newQuery;
  const isMisspelt = suggest?.type === 'misspell';
  return (
    <View style={styles.header}>
      {hasNewQuery && isMisspelt && <SearchAutocorrect query={query} correctQuery={newQuery} />}
      {/* The server has replaced a sold-out item with similar ones. */}
      {hasNewQuery && !isMisspelt && <RelatedHeader />}
      {!!selectedFilterName && (
        <ChosenCategory
          itemListID={itemListID}
          query={newQuery || query}
          name={selectedFilterName}
          onClearFilters={props.onClearFilters}
        />
      )}
      {!!categoryChips?.length && !isFiltered && (
        <ListCarousel
          data={categoryChips}
          renderItem={(chip, index) => (
            <CategoryChips
              item={chip}
              onPress={props.onPressChips}
              testID={`chipItem-${index}-false`}
            />
          )}
          style={styles.chips}
          contentContainerStyle={styles.chipsContent}
          testID="chipsCarousel"
        />
      )}
      {banner && <SearchBanner banner={banner} />}
      <Separator />
    </View>
  );
};

const useStyles = themed(theme => ({
  header: {paddingTop: 8},
  chosen: {gap: 12, marginHorizontal: LAYOUT_INDENT, marginVertical: 16},
  query: {...Fonts.type.extraBold20, color: theme.text},
  category: {...Fonts.type.base20, color: theme.text},
  all: {flexDirection: 'row', alignItems: 'center', gap: 8},
  allText: {...Fonts.type.bold16, color: theme.accent},
  count: {...Fonts.type.base16, color: theme.textMuted},
  chips: {paddingHorizontal: 0},
  chipsContent: {gap: 16, paddingHorizontal: LAYOUT_INDENT, paddingVertical: 16},
  banner: {borderRadius: 8, marginHorizontal: LAYOUT_INDENT, marginBottom: 16},
}));
