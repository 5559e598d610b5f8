import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ProductLink} from 'App/api/records/item';
import {ArrowTickRight} from 'App/components/icons';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

/** Link from an item to more items, for example of the same brand or category. */
export const LinkRow = ({link}: {link: ProductLink}) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const {url, title, subtitle, imageUrl, eventName} = link;
  const iconUrl = isDarkMode ? link.iconUrlDark : link.iconUrl;
  const open = () => {
    if (url) {
      dispatch(stuffActions.openUrl(url));
    }
    if (eventName) {
      IvuAnalytics.itemList(eventName);
    }
  };
  return (
    <TouchableOpacity
      style={styles.card}
      onPress={open}
      accessibilityRole="link"
      accessibilityLabel={[title, subtitle].filter(Boolean).join(', ')}
    >
      {imageUrl ? (
        <ImageWithErrorHandler source={{uri: imageUrl}} style={styles.picture} />
      ) : (
        !!iconUrl && <CustomSvgUri uri={iconUrl} width={32} height={32} />
      )}
      <View style={styles.texts}>
        <FText style={styles.title} numberOfLines={2}>
          {title}
        </FText>
        <FText style={styles.subtitle}>{subtitle}</FText>
      </View>
      <ArrowTickRight />
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  card: {
    ...ApplicationStyles.shadow,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    marginBottom: 8,
    marginHorizontal: LAYOUT_INDENT,
    paddingVertical: 12,
    paddingLeft: 12,
    paddingRight: 24,
    borderRadius: 8,
    backgroundColor: theme.card,
  },
  picture: {width: 32, height: 32, borderRadius: 4},
  texts: {flex: 1},
  title: {...Fonts.type.bold12, color: theme.text},
  subtitle: {...Fonts.type.base12, color: theme.textMuted},
}));
