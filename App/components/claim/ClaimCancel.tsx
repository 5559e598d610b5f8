import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {Chips} from 'App/components/ui/buttons/Chips';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Input} from 'App/components/ui/fields/Input';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ClaimRoutes} from 'App/navigation/routes';
import {claimActions, selectClaimData} from 'App/store/claim';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {useClaimItems} from './useClaimItems';

export const ClaimCancel = ({
  claimId,
  written,
  onCancelled,
}: ClaimRoutes['ClaimCancel'] & {onCancelled?: () => void}) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  // The response with the claim's items also contains the reasons to choose from.
  const {isLoaded, failure, retry} = useClaimItems(claimId);
  const {cancelReasons} = useAppSelector(state => selectClaimData(state, claimId));
  const {values, change, getField, message, button} = useForm({
    initial: {cancelReasonId: 0, comment: '', ...written},
    send: (form, reply) => {
      dispatch(claimActions.claimCancelRequest({claimId, ...form, ...reply}));
    },
    onSuccess: onCancelled,
    failureAfterLeaving: {
      message: 'Претензия не отменена',
      reopen: typed => getInstance()?.push('ClaimCancel', {claimId, written: typed}),
    },
  });
  const {cancelReasonId} = values;

  if (!isLoaded) {
    return failure ? <RetryButton onPress={retry} /> : <Loader style={styles.loader} />;
  }
  return (
    <FormPage
      testID="claimCancelScrollView"
      footer={
        <>
          <FormMessage message={message} />
          <Button
            {...button}
            title="Отменить претензию"
            disabled={button.disabled || (!!cancelReasons.length && !cancelReasonId)}
            testID={`cancelClaim-${!cancelReasonId}`}
          />
        </>
      }
    >
      <View style={styles.reasons} accessibilityRole="radiogroup">
        <FText style={styles.title} accessibilityRole="header">
          Выберите причину
        </FText>
        {cancelReasons.map(({id, name}) => (
          <Chips
            key={id}
            title={name}
            type="square"
            isSelected={id === cancelReasonId}
            isOption
            onPress={() => change('cancelReasonId', id)}
          />
        ))}
      </View>
      <Input
        {...getField('comment')}
        placeholder="Комментарий"
        multiline
        returnKeyType="default"
        testID="commentInput"
      />
    </FormPage>
  );
};

const useStyles = themed(theme => ({
  loader: {flex: 1},
  reasons: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  title: {...Fonts.type.bold16, width: '100%', color: theme.text},
}));
