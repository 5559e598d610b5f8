/*
 * Renders the heading of a home page block and, optionally, a link to its full content. The link
 * has two forms: beside the title, where the whole row is one button, or as a separate component
 * to place below the block. Both take their colours from one style factory that depends on dark
 * mode.
 */
import {ArrowTickRight} from 'App/components/icons';
import {FText} from 'App/components/ui/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

type BlockHeadingProps = {
  title?: string;
  /** Leads to all that the block is taken from; the way there then stands beside the title. */
  onPressAll?: () => void;
  /** The title stands at the left. */
  isRow?: boolean;
  isDarkMode?: boolean;
  titleTestID?: string;
};

/** The title of a block of the home page. */
export const BlockHeading = ({title, onPressAll, isRow, ...props}: BlockHeadingProps) => {
  const styles = getStyles(useIsDarkMode(props.isDarkMode));
  // An empty title gives false, which React renders as nothing.
  const text = !!title && (
    <FText
      style={[styles.title, isRow && styles.rowTitle]}
      accessibilityRole="header"
      testID={props.titleTestID}
    >
      {title}
    </FText>
  );
  // The row needs both props. With `isRow` alone the title is just aligned left, and `onPressAll`
  // without `isRow` has no effect here.
  if (!isRow || !onPressAll) {
    return text;
  }
  return (
    <TouchableOpacity
      style={styles.row}
      onPress={onPressAll}
      accessibilityRole="link"
      accessibilityLabel={`${title ?? ''} Смотреть все`.trim()}
    >
      {text}
      <FText style={styles.all}>Смотреть все</FText>
      <ArrowTickRight color={styles.all.color} size={16} />
    </TouchableOpacity>
  );
};

/** The same way, below a block. */
export const SeeAllLink = ({onPress, isDarkMode}: {onPress: () => void; isDarkMode?: boolean}) => {
  const styles = getStyles(useIsDarkMode(isDarkMode));
  return (
    <TouchableOpacity
      style={styles.seeAll}
      hitSlop={Metrics.hitSlopCloseButton}
      onPress={onPress}
      accessibilityRole="link"
      accessibilityLabel="Смотреть все"
    >
      <FText style={styles.link}>Смотреть все</FText>
    </TouchableOpacity>
  );
};

/**
 * In a row, the title takes the free width and pushes the link to the right edge. `rowTitle` must
 * come after `title` in the style list to reset its bottom margin, because `row` adds the same 16
 * itself.
 */
const getStyles = themed(isDarkMode => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingRight: LAYOUT_INDENT,
    marginBottom: 16,
  },
  title: {
    ...Fonts.type.extraBold20,
    marginHorizontal: LAYOUT_INDENT,
    marginBottom: 16,
    textAlign: 'center',
    color: isDarkMode ? Colors.white : Colors.grey87,
  },
  rowTitle: {flex: 1, textAlign: 'left', marginBottom: 0},
  all: {...Fonts.type.base14, color: isDarkMode ? Colors.white : Colors.grey87},
  seeAll: {alignSelf: 'center', marginTop: 16},
  link: {...Fonts.type.bold14, color: isDarkMode ? Colors.lightBlueSky : Colors.taviBlue},
}));
