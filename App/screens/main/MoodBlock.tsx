import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {useOpenBanner} from 'App/components/banners/useOpenBanner';
import {AddToCart} from 'App/components/cart/AddToCart';
import {ArrowTickRight} from 'App/components/icons';
import {CardHeart, CardName, CardPrices, CardRating} from 'App/components/items/card/cardParts';
import {ItemCard} from 'App/components/items/card/ItemCard';
import {ItemPhoto} from 'App/components/items/card/ItemPhoto';
import {useOpenItem} from 'App/components/items/card/useOpenItem';
import {useLoadItemStatuses} from 'App/components/items/useLoadItemStatuses';
import {Chips} from 'App/components/ui/buttons/Chips';
import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {Gradient} from 'App/components/ui/images/Gradient';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {PressOriginProvider, usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {CssView} from 'App/platform/CssView';
import {appManifestSelector, stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {getScreenSize} from 'App/theme/screenSize';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import type {MoodSelection} from './homeBlocks';

const isWide = getScreenSize().width >= 720;
const ITEM_WIDTH = 184;
const SHADE = [Colors.white0, 'rgba(0, 0, 0, 0.3)'];

export const MoodItem = ({item, index}: {item: Item; index: number}) => {
  const openItem = useOpenItem();
  const styles = useStyles();
  const isStretched = !!useAppSelector(appManifestSelector)?.isStretchedMainScreenPhoto;
  return (
    <ItemCard
      item={item}
      label={item.name}
      onPress={() => openItem(item, index + 1)}
      marks={<CardHeart item={item} style={fixed.heart} />}
      controls={
        <AddToCart
          item={item}
          position={index + 1}
          isCard
          style={fixed.cart}
          testID={`itemViewAddToCart-${item.sid}`}
        />
      }
      style={styles.item}
      testID={`moodItem-${index}-${item.id}`}
    >
      <ItemPhoto item={item} isStretched={isStretched} />
      <CardPrices item={item} />
      <CardName item={item} />
      <CardRating item={item} withLowRatings />
    </ItemCard>
  );
};

type MoodProps = {mood: MoodSelection; index: number};

const MoodBanner = ({
  mood,
  index,
  onLoading,
}: MoodProps & {onLoading: (isLoading: boolean) => void}) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const openBanner = useOpenBanner();
  const {id, title, url, bannerUrl} = mood;
  // Servers send the banner's place under one of these names.
  const placeId = mood.placeId ?? mood.banner_place_id ?? mood.place_id;

  const openAll = () => {
    if (url) {
      dispatch(stuffActions.openUrl(url));
      IvuAnalytics.buttonClick('click', url, route);
    }
  };

  return (
    <View>
      <TouchableOpacity
        activeOpacity={1}
        disabled={mood.noClickBanner || !bannerUrl}
        onPress={() => openBanner({id, placeId, url: bannerUrl}, index + 1)}
        accessibilityRole="link"
        accessibilityLabel={title}
        testID={`moodBanner-${index}`}
      >
        <ImageWithErrorHandler
          source={{uri: mood.imageSrc}}
          style={fixed.picture}
          resizeMode="cover"
          hideBackground
          withoutStub
          onLoadStart={() => onLoading(true)}
          onLoadEnd={() => onLoading(false)}
        />
        <Gradient colors={SHADE} style={fixed.shade} />
      </TouchableOpacity>
      <View style={fixed.caption}>
        <View style={fixed.title}>
          <FText style={fixed.titleText} numberOfLines={1}>
            {title}
          </FText>
        </View>
        {!!url && (
          <TouchableOpacity
            style={fixed.all}
            onPress={openAll}
            accessibilityRole="link"
            accessibilityLabel={`Смотреть все: ${title}`}
            testID={`moodAllItems-${index}`}
          >
            <FText style={fixed.allText}>{isWide ? 'Смотреть все' : 'Все'}</FText>
            <ArrowTickRight color={Colors.white} />
          </TouchableOpacity>
        )}
      </View>
    </View>
  );
};

const MoodPanel = ({mood, index}: MoodProps) => {
  const [isLoading, setIsLoading] = useState(false);
  const items = mood.items ?? [];
  useLoadItemStatuses(items);
  return (
    <PressOriginProvider algo={mood.algo}>
      <CssView
        style={[fixed.panel, {backgroundColor: mood.backgroundColor}, isLoading && fixed.pale]}
      >
        <MoodBanner mood={mood} index={index} onLoading={setIsLoading} />
        <ListCarousel
          data={items}
          renderItem={(item, itemIndex) => <MoodItem item={item} index={itemIndex} />}
          itemWidth={ITEM_WIDTH}
          style={fixed.strip}
          contentContainerStyle={fixed.items}
        />
      </CssView>
    </PressOriginProvider>
  );
};

/** Themed selections of items ("moods"). The user can switch between them. */
export const MoodBlock = ({moods}: {moods: readonly MoodSelection[]}) => {
  const [chosen, setChosen] = useState(0);
  // Fall back to the first mood, because there may be fewer moods after a refresh.
  const index = moods[chosen] ? chosen : 0;
  const mood = moods[index];
  if (!mood) {
    return null;
  }
  const choose = (next: number) => {
    setChosen(next);
    const {blockTitle = '', title = '', algo = '', id = 0} = moods[next] ?? {};
    IvuAnalytics.chipsClick(blockTitle, title, algo, id, 'main');
  };
  return (
    <View testID="moodContainer">
      {moods.length > 1 && (
        <ListCarousel
          data={moods}
          renderItem={({title}, moodIndex) => (
            <Chips
              type="round"
              title={title}
              item={moodIndex}
              isSelected={moodIndex === index}
              onPress={choose}
              testID={`moodChips-${moodIndex}`}
            />
          )}
          style={fixed.strip}
          contentContainerStyle={fixed.chips}
          testID="popularFiltersCarousel"
        />
      )}
      {/* Remount when the mood changes, so that its items start with the first one. */}
      <MoodPanel key={index} mood={mood} index={index} />
    </View>
  );
};

const useStyles = themed(theme => ({
  item: {
    flexGrow: 0,
    width: ITEM_WIDTH,
    padding: 8,
    borderRadius: 8,
    backgroundColor: theme.background,
  },
}));

const fixed = StyleSheet.create({
  heart: {position: 'absolute', top: 12, left: 12},
  cart: {width: '100%'},
  chips: {gap: 12, paddingHorizontal: LAYOUT_INDENT, paddingBottom: 8},
  panel: {
    marginHorizontal: LAYOUT_INDENT,
    borderRadius: 8,
    overflow: 'hidden',
    transitionProperty: 'opacity',
    transitionDuration: '200ms',
  },
  pale: {opacity: 0.5},
  picture: {width: '100%', aspectRatio: 2.43},
  shade: {position: 'absolute', left: 0, right: 0, bottom: 0, height: isWide ? 48 : 44},
  caption: {
    position: 'absolute',
    left: 16,
    right: 16,
    bottom: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    pointerEvents: 'box-none',
  },
  title: {flex: 1, pointerEvents: 'none'},
  titleText: {...(isWide ? Fonts.type.bold20 : Fonts.type.bold16), color: Colors.white},
  all: {flexDirection: 'row', alignItems: 'center', gap: 10},
  allText: {...Fonts.type.bold14, color: Colors.white},
  strip: {paddingHorizontal: 0, backgroundColor: Colors.transparent},
  items: {gap: 16, padding: 16},
});
