import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {InfoLink} from 'App/api/records/search';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {FText} from 'App/components/ui/text/FText';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type SearchInfoLinkProps = {infoLinks?: readonly InfoLink[]; onPress: (url: string) => void};

/** Links to pages of the website that match the typed text. */
export const SearchInfoLink = ({infoLinks = [], onPress}: SearchInfoLinkProps) => {
  const styles = useStyles();
  return infoLinks.length > 0 ? (
    <View testID="infoLinks">
      {infoLinks.map(({name = '', url = '', iconSrc}, index) => (
        <TouchableOpacity
          key={url}
          style={ApplicationStyles.choiceRow}
          onPress={() => {
            onPress(url);
            IvuAnalytics.searchHint('infoHint', String(index + 1), name);
          }}
          accessibilityRole="link"
          accessibilityLabel={name}
        >
          <CustomSvgUri uri={iconSrc} width={24} height={24} />
          <FText style={styles.name}>{name}</FText>
        </TouchableOpacity>
      ))}
    </View>
  ) : null;
};

const useStyles = themed(theme => ({
  name: {...Fonts.type.base16, flex: 1, color: theme.text},
}));
