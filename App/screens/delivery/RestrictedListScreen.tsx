import {useRestrictedItemsHandler} from 'App/components/delivery/useRestrictedItemsHandler';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import type {ScreenProps} from 'App/navigation/screen';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

/** All reasons why delivery services or pickup points are unavailable. */
const RestrictedListScreen = ({route}: ScreenProps<'RestrictedList'>) => {
  const styles = useStyles();
  const getOpenItems = useRestrictedItemsHandler();
  return (
    <ScrollPage testID="restrictedList">
      {route.params.items.map(restriction => {
        const openItems = getOpenItems(restriction);
        return (
          <View key={restriction.message}>
            <View style={styles.row}>
              <FText style={styles.text}>{restriction.message}</FText>
              {openItems && (
                <TouchableOpacity
                  onPress={openItems}
                  accessibilityRole="button"
                  accessibilityLabel={`Смотреть товары. ${restriction.message}`}
                >
                  <FText style={styles.link}>Смотреть</FText>
                </TouchableOpacity>
              )}
            </View>
            <Separator />
          </View>
        );
      })}
    </ScrollPage>
  );
};

export default RestrictedListScreen;

const useStyles = themed(theme => ({
  row: {gap: 8, padding: LAYOUT_INDENT},
  text: {...Fonts.type.base14, color: theme.text},
  link: {...Fonts.type.bold14, color: theme.accent},
}));
