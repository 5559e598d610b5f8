/*
 * Draws a loading placeholder from a layout, which is plain data. `SkeletonLoader` reads the theme
 * once and passes it to `renderPart`, which turns each part into a box or a row and calls itself
 * for the parts of a row.
 */
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {type Theme, useTheme} from 'App/theme/theme';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {FIXED_SIZE, SkeletonUnit, type SkeletonUnitProps} from './SkeletonUnit';

/** `unit` is a box that shares its row with others, `singleUnit` a full-width box. */
export type SkeletonPart =
  | {type: 'unit' | 'singleUnit'; props?: Omit<SkeletonUnitProps, 'style'>; unitStyle?: ViewStyle}
  | {type: 'row'; rowStyle?: ViewStyle; rowUnits: SkeletonLayout};

/**
 * Rows contain layouts themselves, so they can be nested.
 */
export type SkeletonLayout = readonly SkeletonPart[];

/**
 * A plain function, not a component, so it takes the theme as an argument instead of calling the
 * hook. The index serves as key, which suits layouts whose parts don't move.
 */
const renderPart = (part: SkeletonPart, index: number, theme: Theme) => {
  switch (part.type) {
    case 'unit':
      return <SkeletonUnit key={index} {...part.props} style={part.unitStyle} />;
    case 'singleUnit':
      // `styles.single` replaces the `flex: 1` of the box, and `unitStyle` comes last, so a layout
      // can still change the width.
      return <SkeletonUnit key={index} {...part.props} style={[styles.single, part.unitStyle]} />;
    case 'row':
      // A row with a bottom border gets the theme's divider colour, unless its own `rowStyle` sets
      // one.
      return (
        <View
          key={index}
          style={[
            styles.row,
            !!part.rowStyle?.borderBottomWidth && {
              borderColor: theme.divider,
            },
            part.rowStyle,
          ]}
        >
          {part.rowUnits.map((unit, i) => renderPart(unit, i, theme))}
        </View>
      );
    default:
      return null;
  }
};

type SkeletonLoaderProps = {screen: SkeletonLayout; style?: StyleProp<ViewStyle>};

export const SkeletonLoader = ({screen, style}: SkeletonLoaderProps) => {
  const theme = useTheme();
  return (
    <View
      style={[
        styles.page,
        ApplicationStyles.layoutPadding,
        {backgroundColor: theme.background},
        style,
      ]}
      accessibilityRole="progressbar"
      accessibilityLabel="Загрузка"
    >
      {screen.map((part, i) => renderPart(part, i, theme))}
    </View>
  );
};

const styles = StyleSheet.create({
  page: {width: '100%', height: 3000},
  single: {...FIXED_SIZE, width: '100%', marginRight: 8},
  row: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
});
