import {ArrowTickRight} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {appManifestSelector, stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type SeeAllProps = {
  url?: string;
  onOpen?: (url: string) => void;
};

type HeadingProps = {
  title?: string | null;
  moreUrl?: string;
  /** Aligns the title left, with a "Смотреть все" link beside it if there is a `moreUrl`. */
  isRow?: boolean;
  onOpenMore?: SeeAllProps['onOpen'];
  testID?: string;
};

/**
 * Whether headings on the home page have their "Смотреть все" link beside the title. Otherwise the
 * title is centred and the link is below the block. The server decides.
 */
export const useHasRowHeadings = () => !!useAppSelector(appManifestSelector)?.viewAllBlocks;

const useOpen = ({url, onOpen}: SeeAllProps) => {
  const dispatch = useAppDispatch();
  return () => {
    if (url) {
      dispatch(stuffActions.openUrl(url));
      onOpen?.(url);
    }
  };
};

/** Title of a block. With `isRow` and `moreUrl`, it is a link to all content of the block. */
export const Heading = ({title, moreUrl, isRow, onOpenMore, testID}: HeadingProps) => {
  const styles = useStyles();
  const open = useOpen({url: moreUrl, onOpen: onOpenMore});
  const text = !!title && (
    <FText
      style={[styles.title, isRow && styles.rowTitle]}
      accessibilityRole="header"
      testID={testID}
    >
      {title}
    </FText>
  );
  if (isRow && moreUrl) {
    return (
      <TouchableOpacity style={styles.row} onPress={open} accessibilityRole="link">
        {text}
        <FText style={styles.more}>Смотреть все</FText>
        <ArrowTickRight color={styles.more.color} size={16} />
      </TouchableOpacity>
    );
  }
  return text && <View style={styles.heading}>{text}</View>;
};

export const SeeAll = (props: SeeAllProps) => {
  const styles = useStyles();
  const open = useOpen(props);
  return props.url ? (
    <TouchableOpacity
      style={styles.seeAll}
      hitSlop={Metrics.hitSlopCloseButton}
      onPress={open}
      accessibilityRole="link"
    >
      <FText style={styles.link}>Смотреть все</FText>
    </TouchableOpacity>
  ) : null;
};

const useStyles = themed(theme => ({
  heading: {marginHorizontal: LAYOUT_INDENT, marginBottom: 16},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 4,
    marginHorizontal: LAYOUT_INDENT,
    marginBottom: 16,
  },
  title: {...Fonts.type.extraBold20, textAlign: 'center', color: theme.text},
  rowTitle: {flex: 1, textAlign: 'left'},
  more: {...Fonts.type.base14, color: theme.text},
  seeAll: {alignSelf: 'center', marginTop: 16},
  link: {...Fonts.type.bold14, color: theme.accent},
}));
