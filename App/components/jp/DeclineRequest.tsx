/*
 * Shows a single button that sends a cancellation for one request, with the form helper handling
 * the message and the state of the button. The request id comes from the sheet's parameters, and
 * the status sent marks the organiser as the one who cancels.
 */
import {FormMessage} from 'App/components/forms/FormMessage';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {jpActions} from 'App/store/jp';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {StyleSheet, View} from 'react-native';

/** Content of a sheet in which the organiser cancels a participant's request. */
export const DeclineRequest = ({requestId}: SheetParams['DeclineRequest']) => {
  const dispatch = useAppDispatch();
  const {message, button} = useForm({
    initial: {},
    // There are no fields, so the values are ignored. `reply` must go into the action, as it is
    // the only link between the form and the request.
    send: (_nothing, reply) =>
      dispatch(
        jpActions.cancelJPRequest({
          jpOrderId: requestId,
          statusId: Constants.declineJPStatus.byOrganizer,
          ...reply,
        }),
      ),
    // The sheet closes only after a success. After a failure it stays open, with room for the
    // message above the button.
    onSuccess: () => dispatch(stuffActions.hideSwipeModal()),
    failureAfterLeaving: {message: 'Заявка не отклонена'},
  });
  return (
    <View style={styles.content}>
      <FormMessage message={message} />
      <Button {...button} type="primaryS" title="Отменить" testID="declineRequest" />
    </View>
  );
};

const styles = StyleSheet.create({
  content: {alignItems: 'center', paddingHorizontal: LAYOUT_INDENT, paddingVertical: 24},
});
