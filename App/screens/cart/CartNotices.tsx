import type {CartNotice} from 'App/api/records/cart';
import {InfoCircle} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {Notice} from 'App/components/ui/text/Notice';
import {Constants} from 'App/config/Constants';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {CartTopSlot} from './CartTopSlot';
import type {CartTopPart} from './useCartTop';

type NoticePart = Extract<CartTopPart, {kind: 'notice'}>;

/** Notices about some of the items in the cart, with links to these items. */
export const CartNotices = ({notices}: {notices: readonly NoticePart[]}) => {
  const push = usePushOnce();
  const theme = useTheme();
  const styles = useStyles();
  // If several things have changed, a single notice leads to the list of all changes.
  const show = ({id, screenTitle}: CartNotice) =>
    id === Constants.bumpChangedCartNotice.id
      ? push('CartNotices')
      : push('OtherItemList', {title: screenTitle, listType: id});
  if (!notices.length) {
    return null;
  }
  return (
    <View style={styles.column}>
      {notices.map(({id, isFadedOut, notice}) => (
        <CartTopSlot key={id} isFadedOut={isFadedOut}>
          <Notice
            svg={<InfoCircle isSmall color={theme.text} />}
            withoutTouchableSvg
            style={styles.notice}
            content={
              <FText style={styles.text}>
                {`${notice.text || notice.screenTitle} `}
                <FText style={styles.link} onPress={() => show(notice)} accessibilityRole="link">
                  Показать
                </FText>
              </FText>
            }
          />
        </CartTopSlot>
      ))}
    </View>
  );
};

const useStyles = themed(theme => ({
  column: {rowGap: 8, paddingHorizontal: LAYOUT_INDENT, paddingTop: 16},
  notice: {marginBottom: 0},
  text: {...Fonts.type.base14, color: theme.text},
  link: {...Fonts.type.bold14, color: theme.isDarkMode ? Colors.lightBlueSky : Colors.blue},
}));
