import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {FormMessage} from 'App/components/forms/FormMessage';
import {useForm} from 'App/components/forms/useForm';
import {Screamer} from 'App/components/icons/signs';
import {Button} from 'App/components/ui/buttons/Button';
import {CheckboxRow} from 'App/components/ui/buttons/CheckboxRow';
import {Input} from 'App/components/ui/fields/Input';
import {Gradient} from 'App/components/ui/images/Gradient';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {placedOrderActions} from 'App/store/order/placedOrders';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useRef} from 'react';
import {type ScrollView, View} from 'react-native';

/** Id of the reason that users describe in their own words. */
const OWN_REASON = 12;
const MAX_COMMENT_LENGTH = 500;

const CancelOrderNotice = () => {
  const styles = useStyles();
  return (
    <Gradient colors={['#FFBE69', '#FFE74E']} useAngle angle={315} style={styles.notice}>
      <View style={styles.noticeTexts}>
        <FText style={styles.noticeTitle}>Товары могут подорожать</FText>
        <FText style={styles.noticeText}>{'если\u00A0захотите заказать их\u00A0позже'}</FText>
      </View>
      <Screamer size={40} />
    </Gradient>
  );
};

const useCancelForm = (orderId: number, onSuccess: () => void) => {
  const dispatch = useAppDispatch();
  const form = useForm({
    initial: {reasons: [] as number[], comment: ''},
    send: (values, reply) => {
      IvuAnalytics.cancelOrder('confirm-cancellation');
      const comment = values.comment.trim();
      dispatch(
        placedOrderActions.cancelOrderRequest({
          orderID: orderId,
          reasons: values.reasons,
          comment,
          ...reply,
        }),
      );
    },
    onSuccess,
    failureAfterLeaving: {message: 'Заказ не отменён'},
  });
  const {values, change, focus} = form;
  const {reasons, comment} = values;

  const isSelected = (id: number) => reasons.includes(id);
  const selectReason = (id: number) => change('reasons', [...reasons, id]);
  const clearReason = (id: number) =>
    change(
      'reasons',
      reasons.filter(reasonId => reasonId !== id),
    );
  const toggleReason = (id: number) => {
    const isOwnReason = id === OWN_REASON;
    if (!isSelected(id)) {
      selectReason(id);
      if (isOwnReason) {
        focus('comment');
      }
      return;
    }
    // Don't clear the user's own reason while there is a comment.
    const isNeeded = isOwnReason && !!comment;
    if (!isNeeded) {
      clearReason(id);
    }
  };
  return {...form, isSelected, selectReason, toggleReason};
};

export const OrderCancelModal = ({orderId, reasons}: SheetParams['OrderCancel']) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const hide = () => dispatch(stuffActions.hideSwipeModal());
  const isSignedIn = !!useAppSelector(selectUser);
  // Close the sheet after a lost session. The page of the order underneath then asks the user to
  // sign in.
  useEffect(() => {
    if (!isSignedIn) {
      dispatch(stuffActions.hideSwipeModal());
    }
  }, [dispatch, isSignedIn]);
  const {values, getField, message, button, isSending, isSelected, selectReason, toggleReason} =
    useCancelForm(orderId, hide);

  const scroll = useRef<ScrollView>(null);
  const isCommenting = useRef(false);

  const {comment} = values;
  const isTooLong = comment.trim().length > MAX_COMMENT_LENGTH;

  return (
    <SheetScrollView
      ref={scroll}
      // Scroll to the comment when the keyboard opens and covers it.
      onLayout={() => isCommenting.current && scroll.current?.scrollToEnd({animated: false})}
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
      testID="cancelOrdersScrollView"
    >
      <FText style={styles.title} accessibilityRole="header" testID="cancelTitle">
        Почему вы хотите отменить заказ?
      </FText>
      <CancelOrderNotice />
      {reasons.map(({id, title}) => (
        <CheckboxRow
          key={id}
          title={title}
          isTicked={isSelected(id)}
          onPress={() => toggleReason(id)}
          testID={`reason-${title}`}
        />
      ))}
      <Input
        {...getField('comment')}
        error={isTooLong ? 'Максимум 500 символов' : getField('comment').error}
        onFocus={() => {
          isCommenting.current = true;
          if (!isSelected(OWN_REASON)) {
            selectReason(OWN_REASON);
          }
        }}
        onBlur={() => {
          isCommenting.current = false;
        }}
        placeholder="Расскажите, пожалуйста, что произошло"
        hint={comment && 'Спасибо, что делитесь мнением!'}
        // Accept one character more than allowed, so that the error appears. Otherwise the field
        // would ignore further typing without an explanation.
        maxLength={MAX_COMMENT_LENGTH + 1}
        multiline
        returnKeyType="default"
        containerStyle={styles.comment}
      />
      <FormMessage message={message} />
      <View style={styles.buttons}>
        <Button
          type="secondaryM"
          title="Не отменять"
          onPress={hide}
          disabled={isSending}
          style={styles.button}
          textStyle={styles.buttonText}
          testID="cancelButton"
        />
        <Button
          type="primaryM"
          title="Отменить заказ"
          {...button}
          disabled={button.disabled || isTooLong || !(values.reasons.length || comment)}
          style={styles.button}
          textStyle={styles.buttonText}
          testID="confirmButton"
        />
      </View>
    </SheetScrollView>
  );
};

const useStyles = themed(theme => ({
  content: {
    width: '100%',
    maxWidth: 448 + 2 * LAYOUT_INDENT,
    alignSelf: 'center',
    paddingHorizontal: LAYOUT_INDENT,
    paddingBottom: 24,
  },
  title: {...Fonts.type.bold20, marginBottom: 16, color: theme.text},
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: 24,
    padding: 16,
    borderRadius: 8,
  },
  noticeTexts: {flex: 1},
  // Dark text in dark mode too, because the background of the notice is always light.
  noticeTitle: {...Fonts.type.bold16, color: Colors.grey87},
  noticeText: {...Fonts.type.base14, color: Colors.grey87},
  comment: {marginVertical: 16},
  buttons: {flexDirection: 'row', columnGap: 8},
  button: {flex: 1},
  // Small padding, because the titles barely fit on small phones.
  buttonText: {paddingHorizontal: 4},
}));
