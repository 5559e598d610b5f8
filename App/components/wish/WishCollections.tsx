import type {WishCollection} from 'App/api/records/wish';
import {BagWish} from 'App/components/icons/shop';
import {Plus24} from 'App/components/icons/signs';
import {FText} from 'App/components/ui/text/FText';
import {FlatList} from 'App/platform/scrolling/lists';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {WishCollectionPhotos} from './WishCollectionPhotos';

type WishCollectionsProps = {
  collections: readonly WishCollection[];
  onPressCollection: (collection: WishCollection) => void;
  onPressCreate: () => void;
  disabled?: boolean;
  onEndReached?: () => void;
};

const getKey = ({id}: WishCollection) => `collection-${id}`;

/** The user's collections, above their favourites. The first tile creates a new one. */
export const WishCollections = (props: WishCollectionsProps) => {
  const {collections, onPressCollection, onPressCreate, disabled, onEndReached} = props;
  const styles = useStyles();

  const renderCollection = ({item}: {item: WishCollection}) => (
    <TouchableOpacity
      style={styles.tile}
      onPress={() => onPressCollection(item)}
      disabled={disabled}
      accessibilityRole="link"
      accessibilityLabel={`Список ${item.name ?? ''}`}
      testID={`collectionRow-${item.name ?? ''}`}
    >
      <FText style={styles.name} numberOfLines={1}>
        {item.name}
      </FText>
      {item.photos?.length ? (
        <WishCollectionPhotos photos={item.photos} itemsCount={item.items_count} />
      ) : (
        <View style={styles.empty} testID="emptyWishCollection">
          <BagWish color={styles.icon.color} />
        </View>
      )}
    </TouchableOpacity>
  );

  return (
    <View style={disabled && styles.disabled}>
      <FlatList
        horizontal
        data={collections}
        keyExtractor={getKey}
        renderItem={renderCollection}
        ListHeaderComponent={
          <TouchableOpacity
            style={[styles.tile, styles.create]}
            onPress={onPressCreate}
            disabled={disabled}
            accessibilityRole="button"
            accessibilityLabel="Новый список"
            testID="collectionRowCreate"
          >
            <FText style={[styles.name, styles.createText]}>{'Новый\nсписок'}</FText>
            <Plus24 color={styles.icon.color} />
          </TouchableOpacity>
        }
        showsHorizontalScrollIndicator={false}
        scrollEnabled={!disabled}
        onEndReached={onEndReached}
        onEndReachedThreshold={1}
        contentContainerStyle={styles.strip}
        testID="wishCollections"
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  disabled: {opacity: 0.4, pointerEvents: 'none'},
  strip: {paddingHorizontal: LAYOUT_INDENT, paddingVertical: 12, columnGap: 12},
  tile: {
    height: 80,
    maxWidth: 152,
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 8,
    backgroundColor: theme.card,
    ...(!theme.isDarkMode && ApplicationStyles.shadow),
  },
  create: {alignItems: 'center'},
  name: {...Fonts.type.bold12, color: theme.text},
  createText: {textAlign: 'center'},
  icon: {color: theme.textMuted},
  empty: {
    width: 40,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: theme.cardSecondary,
  },
}));
