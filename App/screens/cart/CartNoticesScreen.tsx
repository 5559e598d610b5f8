import type {CartNotice} from 'App/api/records/cart';
import {PersonWithCurrency} from 'App/components/icons/people';
import {BagCross} from 'App/components/icons/shop';
import {Lock, Screamer} from 'App/components/icons/signs';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {getNoticeKind} from 'App/helpers/cart/noticeKind';
import {useAppSelector} from 'App/helpers/hooks/store';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {cartNoticesSelector} from 'App/store/cart/notices';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

const ICONS = {PersonWithCurrency, Lock, Screamer};

const getIcon = ({id}: CartNotice) => {
  const {Icon} = getNoticeKind(id);
  return Icon ? ICONS[Icon] : BagCross;
};

/** Lists all changes in the cart that the user didn't make, with links to the affected items. */
const CartNoticesScreen = () => {
  const {availableChangedCartNotices: notices} = useAppSelector(cartNoticesSelector);
  const push = usePushOnce();
  const theme = useTheme();
  const styles = useStyles();
  return (
    <ScrollPage>
      {notices.map((notice, index) => {
        const Icon = getIcon(notice);
        const {id, text, screenTitle} = notice;
        return (
          <View key={id}>
            <View style={styles.notice} testID={`notice-${index}`}>
              <View style={styles.icon} testID="iconLock">
                <Icon isDarkMode={theme.isDarkMode} color={theme.text} />
              </View>
              <View style={styles.texts}>
                <FText style={styles.text}>{text}</FText>
                <TouchableOpacity
                  onPress={() => push('OtherItemList', {title: screenTitle, listType: id})}
                  accessibilityRole="button"
                  accessibilityLabel={`Подробнее: ${text}`}
                >
                  <FText style={styles.link}>Подробнее</FText>
                </TouchableOpacity>
              </View>
            </View>
            <Separator />
          </View>
        );
      })}
    </ScrollPage>
  );
};

export default CartNoticesScreen;

const useStyles = themed(theme => ({
  notice: {flexDirection: 'row', columnGap: 16, padding: LAYOUT_INDENT},
  icon: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.iconBackground,
  },
  texts: {flex: 1, rowGap: 8},
  text: {...Fonts.type.base14, color: theme.text},
  link: {...Fonts.type.bold14, color: theme.accent},
}));
