import {logScreen} from 'App/analytics/logEvent';
import type {SubCategory} from 'App/api/records/itemList';
import {Arrow} from 'App/components/icons/arrows';
import {Row} from 'App/components/ui/layout/Row';
import {FText} from 'App/components/ui/text/FText';
import {pluralize} from 'App/helpers/text/plurals';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {useEffect, useState} from 'react';
import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {CategoryRow, useCategoryRowStyles} from './CategoryRow';
import {type CategoryOptions, useOpenCategory} from './useOpenCategory';

type CategoriesProps = CategoryOptions & {
  subCategories: readonly SubCategory[];
  /** Number of rows to show while collapsed. Shows all rows if undefined. */
  mainCategoriesCount?: number;
  /** Hides the button to all items, because the page already lists them or there are none. */
  withList?: boolean;
  withIndent?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Lists with up to this many rows are never collapsed. */
const FEW = 4;

const getAllItemsTitle = ({isTrademark, isNextScreenItemList}: CategoryOptions) => {
  if (!isTrademark) {
    return 'Все товары категории';
  }
  return isNextScreenItemList ? 'Все товары бренда' : 'Все товары';
};

const FoldButton = (props: {
  count: number;
  isFolded: boolean;
  onPress: () => void;
  withIndent?: boolean;
}) => {
  const {count, isFolded} = props;
  const styles = useStyles();
  const rowStyles = useCategoryRowStyles();
  return (
    <Row
      title={
        isFolded
          ? `Еще ${count} ${pluralize(count, 'категория', 'категории', 'категорий')}`
          : `Скрыть ${count} ${pluralize(count, 'категорию', 'категории', 'категорий')}`
      }
      titleStyle={rowStyles.title}
      leftIcon={
        <View style={[styles.arrow, !isFolded && fixed.upsideDown]}>
          <Arrow color={styles.arrowColor.color} />
        </View>
      }
      leftIconStyle={rowStyles.pictureFrame}
      onPress={props.onPress}
      style={[rowStyles.row, props.withIndent && ApplicationStyles.layoutPadding]}
      testID="foldCategories"
    />
  );
};

/** Shows only the first `foldedCount` categories until the user expands the list. */
const useFolding = (categories: readonly SubCategory[], foldedCount: number) => {
  /**
   * The list that the user has expanded. If the component then gets other categories, they start
   * collapsed.
   */
  const [expandedList, setExpandedList] = useState<readonly SubCategory[]>();
  const hiddenCount = categories.length > FEW ? categories.length - foldedCount : 0;
  const canFold = hiddenCount > 0;
  const isFolded = canFold && !isEqual(expandedList, categories);
  return {
    canFold,
    isFolded,
    hiddenCount,
    visibleCategories: isFolded ? categories.slice(0, foldedCount) : categories,
    toggle: () => setExpandedList(isFolded ? categories : undefined),
  };
};

export const Categories = (props: CategoriesProps) => {
  const {subCategories, mainCategoriesCount = Infinity, withList, withIndent, style} = props;
  const hasAllItemsButton = !withList;
  const {openCategory, openAllItems} = useOpenCategory(props);
  const styles = useStyles();
  useEffect(() => logScreen('Category'), []);
  const {canFold, isFolded, hiddenCount, visibleCategories, toggle} = useFolding(
    subCategories,
    mainCategoriesCount,
  );

  return subCategories.length ? (
    <View style={style}>
      {hasAllItemsButton && (
        <TouchableOpacity
          style={[styles.allItems, withIndent && ApplicationStyles.layoutMargin]}
          onPress={openAllItems}
          accessibilityRole="button"
          testID="allItems"
        >
          <FText style={styles.allItemsTitle}>{getAllItemsTitle(props)}</FText>
        </TouchableOpacity>
      )}
      {visibleCategories.map((category, index) => (
        <CategoryRow
          key={category.id ?? category.url ?? index}
          category={category}
          onPress={openCategory}
          withIndent={withIndent}
          testID={`categoryRow${category.id ?? index}`}
        />
      ))}
      {canFold && (
        <FoldButton
          count={hiddenCount}
          isFolded={isFolded}
          onPress={toggle}
          withIndent={withIndent}
        />
      )}
    </View>
  ) : null;
};

const fixed = StyleSheet.create({upsideDown: {transform: [{scaleY: -1}]}});

const useStyles = themed(theme => ({
  allItems: {
    alignItems: 'center',
    marginBottom: 16,
    padding: 12,
    borderRadius: 8,
    backgroundColor: theme.backgroundSecondary,
  },
  allItemsTitle: {...Fonts.type.bold16, color: theme.text},
  arrow: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.backgroundSecondary,
  },
  arrowColor: {color: theme.text},
}));
