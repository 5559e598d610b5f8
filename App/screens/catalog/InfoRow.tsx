import type {GiftDiscount} from 'App/api/records/gift';
import {InfoCircle} from 'App/components/icons';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

type InfoRowProps = {giftDiscount?: GiftDiscount; description?: string};

const TITLE = 'Информация об акции';

/** Row that opens the terms of the promotion whose items are listed. */
export const InfoRow = ({giftDiscount, description}: InfoRowProps) => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const styles = useStyles();

  const showTerms = () =>
    dispatch(
      giftDiscount
        ? stuffActions.showSwipeModal('DiscountInfo', {giftDiscount})
        : stuffActions.showSwipeModal('HtmlView', {titleModal: TITLE, text: description}),
    );

  return (
    <>
      <TouchableOpacity
        activeOpacity={1}
        style={styles.row}
        onPress={showTerms}
        accessibilityRole="button"
        accessibilityLabel={TITLE}
        testID="promoItemInfo"
      >
        <FText style={styles.title}>{TITLE}</FText>
        <InfoCircle color={theme.text} />
      </TouchableOpacity>
      <Separator />
    </>
  );
};

const useStyles = themed(theme => ({
  row: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: LAYOUT_INDENT,
  },
  title: {...Fonts.type.bold16, flex: 1, color: theme.text},
}));
