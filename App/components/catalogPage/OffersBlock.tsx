import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

export type Offer = {name?: string; src?: string; url?: string};

type OffersBlockProps = {data: readonly Offer[]; title?: string; moreUrl?: string};

export const OffersBlock = ({data, title, moreUrl}: OffersBlockProps) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const open = (url = '') => dispatch(stuffActions.openUrl(toAbsoluteLink(url)));
  return (
    <View style={styles.block} testID="offersList">
      {!!title && (
        <FText style={styles.title} accessibilityRole="header">
          {title}
        </FText>
      )}
      {data.map(({name, src, url}, index) => (
        <TouchableOpacity
          key={`${url} ${name}`}
          style={styles.offer}
          onPress={() => open(url)}
          accessibilityRole="link"
          accessibilityLabel={name}
          testID={`offersBlock-${index}`}
        >
          <FText style={styles.name} numberOfLines={3}>
            {name}
          </FText>
          <ImageWithErrorHandler
            source={{uri: src}}
            style={styles.picture}
            resizeMode="cover"
            hideBackground
          />
        </TouchableOpacity>
      ))}
      {!!moreUrl && (
        <TouchableOpacity
          style={styles.more}
          onPress={() => open(moreUrl)}
          accessibilityRole="link"
        >
          <FText style={styles.moreText}>Показать больше</FText>
        </TouchableOpacity>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  block: {gap: 16, paddingHorizontal: LAYOUT_INDENT},
  title: {...Fonts.type.extraBold20, textAlign: 'center', color: theme.text},
  offer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 16,
    borderRadius: 16,
    backgroundColor: theme.backgroundSecondary,
  },
  name: {...Fonts.type.bold16, flex: 1, color: theme.text},
  picture: {width: 80, height: 80, borderRadius: 40},
  more: {alignSelf: 'center', padding: 8},
  moreText: {...Fonts.type.bold14, color: theme.accent},
}));
