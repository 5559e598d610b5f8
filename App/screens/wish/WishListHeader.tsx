import {Plus24} from 'App/components/icons/signs';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {FText} from 'App/components/ui/text/FText';
import type {useWishCollections} from 'App/components/wish/useWishCollections';
import {WishCollections} from 'App/components/wish/WishCollections';
import {getItemsProfileDeclension} from 'App/helpers/text/plurals';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {ComponentProps} from 'react';
import {TouchableOpacity, View} from 'react-native';

type OwnListsProps = Pick<
  ComponentProps<typeof WishCollections>,
  'disabled' | 'onPressCollection' | 'onPressCreate'
> & {collections: ReturnType<typeof useWishCollections>; hasItems: boolean};

/** The user's collections above their favourites, or a button that creates the first one. */
export const OwnLists = ({collections, hasItems, ...strip}: OwnListsProps) => {
  const styles = useStyles();
  const {items = [], failure, isLoaded, retry, loadMore} = collections;

  if (failure && !items.length) {
    return (
      <View style={styles.failure}>
        <RetryLine text="Не удалось загрузить ваши списки." onPress={retry} />
      </View>
    );
  }
  if (items.length || !isLoaded) {
    return <WishCollections collections={items} onEndReached={loadMore} {...strip} />;
  }
  return hasItems ? (
    <TouchableOpacity
      style={[styles.createRow, strip.disabled && styles.disabled]}
      onPress={strip.onPressCreate}
      disabled={strip.disabled}
      accessibilityRole="button"
      testID="addCollection"
    >
      <View style={styles.plus}>
        <Plus24 color={styles.plusIcon.color} />
      </View>
      <FText style={styles.createTitle}>Создать список товаров</FText>
    </TouchableOpacity>
  ) : null;
};

export const CollectionInfo = ({name, count}: {name?: string; count?: number}) => {
  const styles = useStyles();
  return (
    <View style={styles.info}>
      <FText style={styles.name} numberOfLines={2} accessibilityRole="header">
        {name}
      </FText>
      <FText style={styles.count} testID="itemsCount">
        {count === undefined ? ' ' : getItemsProfileDeclension(count)}
      </FText>
    </View>
  );
};

const useStyles = themed(theme => ({
  failure: {padding: LAYOUT_INDENT},
  createRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 12,
  },
  disabled: {opacity: 0.4},
  plus: {
    width: 62,
    height: 62,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: theme.backgroundSecondary,
  },
  plusIcon: {color: theme.textMuted},
  createTitle: {...Fonts.type.bold14, color: theme.text},
  info: {paddingHorizontal: LAYOUT_INDENT, paddingBottom: 12},
  name: {...Fonts.type.bold20, color: theme.text},
  count: {...Fonts.type.base14, marginTop: 4, color: theme.textMuted},
}));
