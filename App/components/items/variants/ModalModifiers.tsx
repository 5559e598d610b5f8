/*
 * Shows the variants of an item as a single row of cells and passes the id of a pressed variant to
 * the parent. The row first needs its width: it takes the one measured by an earlier row, or waits
 * for its own layout event. From the width follows how many variants fit, and a last cell counts
 * those left out. A press goes through checks for the connection and for the current variant
 * before it has an effect.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item, ItemVariant} from 'App/api/records/item';
import {FText} from 'App/components/ui/text/FText';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppStore} from 'App/helpers/hooks/store';
import {countFitting, getVariantId, getVariants} from 'App/helpers/item/variants';
import {selectIsOffline, showOffline} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {View} from 'react-native';
import {ModifierItemView} from './ModifierItemView';

type ModalModifiersProps = {
  item: Item;
  title?: string;
  isSmall?: boolean;
  onItemSelected: (variantId: number) => void;
};

/**
 * Width of the last measured row. All rows in a list have the same width, so later rows can show
 * their variants without being measured first.
 */
let lastWidth = 0;

/** Variants of an item in a list, as many as fit into one line. The current one is highlighted. */
export const ModalModifiers = ({item, title, isSmall, onItemSelected}: ModalModifiersProps) => {
  const {dispatch, getState} = useAppStore();
  const {route} = usePressOrigin();
  const styles = useStyles();
  const [width, setWidth] = useState(lastWidth);
  const variants = getVariants(item);
  // Return only after all hooks have run, because React needs the same hooks in the same order on
  // each render. A single variant leaves nothing to choose.
  if (!item.modifier || variants.length < 2) {
    return null;
  }
  // The same two numbers go into the count and into the styles below. If they differed, the
  // calculated number of cells wouldn't match the space they take.
  const [size, gap] = isSmall ? [32, 6] : [40, 8];
  // Render no variants until the width is known.
  const count = width && countFitting(variants, item.modifier.type, {width, cell: size, gap});

  const selectVariant = (variant: ItemVariant) => {
    const variantId = getVariantId(variant);
    // Read the connection state at the time of the press, so the row needn't render again whenever
    // it changes.
    if (selectIsOffline(getState())) {
      dispatch(showOffline());
    } else if (variantId && variantId !== item.id) {
      // Reached only with a usable id that differs from the current item, so pressing the
      // highlighted variant neither selects nor reports anything.
      onItemSelected(variantId);
      IvuAnalytics.tabChoise(variant.itemSid ?? variant.sid, undefined, undefined, route);
    }
  };

  // With 7 variants of which 5 fit, the row shows 5 cells and "+2". While the width is 0, `count`
  // is 0 too, which leaves out both the variants and the "+" cell, but the row keeps its height
  // and can be measured.
  return (
    <View>
      {!!title && (
        <FText style={styles.title} numberOfLines={1}>
          {title}
        </FText>
      )}
      <View
        style={[styles.line, {height: size, columnGap: gap}]}
        onLayout={({nativeEvent}) => {
          // Update the shared width first, for rows that mount later, then this row. If the width
          // is unchanged, React skips the state update.
          lastWidth = nativeEvent.layout.width;
          setWidth(lastWidth);
        }}
        accessibilityRole="radiogroup"
        testID="modifiersRow"
      >
        {variants.slice(0, count).map((variant, index) => (
          <ModifierItemView
            key={getVariantId(variant) ?? index}
            variant={variant}
            index={index}
            type={item.modifier?.type}
            size={size}
            isSelected={getVariantId(variant) === item.id}
            onPress={() => selectVariant(variant)}
          />
        ))}
        {count > 0 && count < variants.length && (
          <View style={[styles.rest, {width: size, height: size}]}>
            <FText style={[styles.count, isSmall && Fonts.type.base12]}>
              +{variants.length - count}
            </FText>
          </View>
        )}
      </View>
    </View>
  );
};

const useStyles = themed(theme => ({
  title: {...Fonts.type.bold14, marginBottom: 4, color: theme.text},
  line: {flexDirection: 'row'},
  rest: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: theme.isDarkMode ? Colors.grey54 : Colors.grey12,
  },
  count: {...Fonts.type.base14, color: theme.accent},
}));
