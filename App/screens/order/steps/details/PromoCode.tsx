/*
 * Lets the user apply one promo code to the order or cancel it. What is shown depends on
 * `promo_code` in the store: with a code, a confirmation and a cancel button, otherwise a button
 * that opens a sheet with `PromoCodeInput`. That form sends the code for validation, passes each
 * change up through `onType`, and calls `onApplied` on success, which closes the sheet. Analytics
 * gets an event when the sheet opens, when a code is sent and when the sheet closes.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {FormMessage} from 'App/components/forms/FormMessage';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {Input} from 'App/components/ui/fields/Input';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useRef, useState} from 'react';
import {TouchableOpacity, View} from 'react-native';

export const PromoCode = ({orderSum}: {orderSum?: number}) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const promoCode = useAppSelector(state => orderSelector(state).promo_code);
  const [isTyping, setIsTyping] = useState(false);
  /** The typed code, which is reported to analytics when the sheet closes. */
  const typed = useRef('');

  const open = () => {
    IvuAnalytics.clickPromoCode();
    // Forget the code of an earlier opening, so that closing the sheet without typing doesn't
    // report it again.
    typed.current = '';
    setIsTyping(true);
  };
  // Runs after a code was applied as well as when the user dismisses the sheet, so a "close" event
  // doesn't mean that the user gave up.
  const close = () => {
    IvuAnalytics.promoCode('close', typed.current);
    setIsTyping(false);
  };

  return (
    <View testID="promoCode">
      {promoCode ? (
        <>
          <View style={styles.applied}>
            <FText style={styles.success}>Промокод применен</FText>
            <PromoCodeButton
              title="Отменить"
              onPress={() => dispatch(orderDraftActions.deletePromoCode())}
            />
          </View>
          <FText style={styles.hint}>
            Скидка отразится в счёте или вернётся вам на карту, если вы оплачиваете онлайн.
          </FText>
        </>
      ) : (
        <PromoCodeButton title="Использовать промокод" onPress={open} />
      )}
      <CustomSwipeModal
        visible={isTyping}
        onHideModal={close}
        showHeader
        headerTitle="Введите промокод"
        HeaderRightIcon={SheetClose}
        onPressHeaderRightButton={close}
        accessibilityLabel="Закрыть"
      >
        <PromoCodeInput
          orderSum={orderSum}
          onType={text => {
            // Kept in a ref, because only `close` reads it and typing then doesn't render the
            // whole block again.
            typed.current = text;
          }}
          onApplied={close}
        />
      </CustomSwipeModal>
    </View>
  );
};

/**
 * `orderSum` may be undefined and is sent with the code as it is. `onType` gets the text after
 * each change, whether or not it is ever sent.
 */
type PromoCodeInputProps = {
  orderSum?: number;
  onType: (text: string) => void;
  onApplied: () => void;
};

const PromoCodeInput = ({orderSum, onType, onApplied}: PromoCodeInputProps) => {
  const dispatch = useAppDispatch();
  const {getField, message, button} = useForm({
    initial: {promo_code: ''},
    required: ['promo_code'],
    send: ({promo_code: promoCode}, reply) => {
      IvuAnalytics.promoCode('apply', promoCode);
      // `reply` has to be part of the action, because it links the request to this form: through
      // it the form learns the outcome and can call `onSuccess` or show a message.
      dispatch(orderDraftActions.validatePromoCodeRequest({promoCode, orderSum, ...reply}));
    },
    onSuccess: onApplied,
  });
  // Take `onChange` out of the field's props, because the input needs one that also reports the
  // text to the parent.
  const {onChange, ...field} = getField('promo_code');
  return (
    <View style={[ApplicationStyles.layoutPadding, {gap: 24, paddingBottom: LAYOUT_INDENT}]}>
      <Input
        {...field}
        onChange={text => {
          // Both calls are needed: the first updates the form's value, which is what gets sent,
          // and the second only the copy for analytics.
          onChange(text);
          onType(text);
        }}
        label="Ваш промокод"
        hint="Вы можете использовать только 1 промокод."
        maxLength={50}
        autoFocus
        disableAutoComplete
        testID="inputPromocode"
      />
      <FormMessage message={message} />
      <Button {...button} type="primaryM" title="Применить" testID="applyPromocode" />
    </View>
  );
};

/**
 * The touchable is only as large as its text, so `hitSlop` extends the area that reacts to a press
 * by 12 on each side.
 */
const PromoCodeButton = ({title, onPress}: {title: string; onPress: () => void}) => {
  const styles = useStyles();
  return (
    <TouchableOpacity onPress={onPress} hitSlop={12} accessibilityRole="button">
      <FText style={styles.link}>{title}</FText>
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  applied: {flexDirection: 'row', justifyContent: 'space-between', gap: 16},
  success: {...Fonts.type.base16, color: theme.positive},
  hint: {...Fonts.type.base12, marginTop: 4, color: theme.textSecondary},
  link: {...Fonts.type.bold16, color: theme.accent},
}));
