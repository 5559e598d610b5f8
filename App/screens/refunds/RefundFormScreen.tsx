import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BlockRecord} from 'App/api/records/block';
import {ServerBlocks} from 'App/components/blocks/ServerBlocks';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {Trash} from 'App/components/icons/actions';
import {RefundNavigateInput} from 'App/components/refunds/RefundNavigateInput';
import {Button} from 'App/components/ui/buttons/Button';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {Notice} from 'App/components/ui/text/Notice';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {openClaims} from 'App/navigation/openClaims';
import type {ScreenProps} from 'App/navigation/screen';
import {claimActions} from 'App/store/claim';
import {stuffActions} from 'App/store/stuff';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useRefundFields} from './useRefundFields';
import {useRefundForm} from './useRefundForm';

const hasHandler =
  (name: string) =>
  ({props}: BlockRecord) =>
    props?.handler === name;

/**
 * If there are saved bank accounts, removes the switch that saves them. Otherwise, removes the
 * button that deletes them.
 */
const withoutUnusedBlock = (blocks: BlockRecord[], hasSaved: boolean) => {
  const unusedBlock = blocks.find(hasHandler(hasSaved ? 'changeToggle' : 'clearForm'));
  return blocks.filter(block => block !== unusedBlock);
};

type FilledFormProps = {
  blocks: BlockRecord[];
  claimId?: number;
  /**
   * Whether the money goes to somebody else. This form then hides the field for the recipient,
   * because the form underneath contains that field.
   */
  isForOtherPerson: boolean;
};

const FilledForm = ({blocks, claimId, isForOtherPerson}: FilledFormProps) => {
  const {getHostProps, message, button} = useRefundFields(blocks, IvuAnalytics.refundForm);
  return (
    <FormPage
      testID="refundFormScrollView"
      footer={
        <>
          <FormMessage message={message} />
          <Button
            {...button}
            type="primaryM"
            title={claimId ? 'Отправить претензию' : 'Отправить заявку'}
            testID="sendForm"
          />
        </>
      }
    >
      {!!claimId && (
        <Notice text="Мы вернем средства на этот счет, если решение по претензии будет положительным" />
      )}
      {!isForOtherPerson && <RefundNavigateInput />}
      <View>
        <ServerBlocks records={blocks} getHostProps={getHostProps} />
      </View>
    </FormPage>
  );
};

/** Refund form. As the last step of a claim, its header has a button that deletes the claim. */
const Refund = ({navigation, route}: ScreenProps<'RefundForm'>) => {
  const dispatch = useAppDispatch();
  const form = useRefundForm(route);
  const {claimId} = form;

  useEffect(() => {
    if (!claimId) {
      return;
    }
    const askToDelete = () =>
      dispatch(
        stuffActions.showSwipeModal('Confirmation', {
          title: 'Хотите удалить претензию?',
          description: 'Вы не сможете восстановить товары и данные, которые успели указать.',
          buttonTitle: 'Отмена',
          secondButtonTitle: 'Удалить',
          onSecondPress: () => {
            dispatch(claimActions.deleteClaimRequest(claimId));
            openClaims();
          },
        }),
      );
    navigation.setParams({
      title: `Претензия № ${claimId}`,
      subtitle: 'Реквизиты для возврата',
      data: [{Icon: Trash, label: 'Удалить претензию', onPress: askToDelete}],
    });
  }, [dispatch, navigation, claimId]);

  if (form.hasNoRecipients) {
    return <EmptyData type="refundCounterparties" />;
  }
  if (form.hasFailed) {
    return <RetryButton onPress={form.load} />;
  }
  return form.blocks ? (
    <FilledForm
      blocks={withoutUnusedBlock(form.blocks, form.hasSaved)}
      claimId={claimId}
      // Only the form for another person is opened with a `uri`.
      isForOtherPerson={!!route.params.uri}
    />
  ) : (
    <Loader style={styles.loader} />
  );
};

/** Server-driven form for a refund to a bank account. Also the last step of a claim. */
const RefundFormScreen = (props: ScreenProps<'RefundForm'>) => (
  <ProtectedForm>
    <Refund {...props} />
  </ProtectedForm>
);

export default RefundFormScreen;

const styles = StyleSheet.create({loader: {flex: 1}});
