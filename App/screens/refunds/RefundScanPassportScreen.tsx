import {ServerBlocks} from 'App/components/blocks/ServerBlocks';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {Button} from 'App/components/ui/buttons/Button';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {refundFormActions, selectRefundPage} from 'App/store/order/refundForm';
import {hasFailedFor} from 'App/store/query';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {PASSPORT, useRefundFields} from './useRefundFields';

const QUESTION = 'passport';

const PassportScan = () => {
  const dispatch = useAppDispatch();
  const page = useAppSelector(state => selectRefundPage(state, 'passport'));
  const load = () =>
    dispatch(
      refundFormActions.refundPageRequest({
        page: 'passport',
        uri: AppConfig.refundScanPassportApiUrl,
        queryKey: QUESTION,
      }),
    );
  useQueryLoader(page, QUESTION, load);
  // The scan leaves the memory with its page.
  useEffect(() => () => void dispatch(refundFormActions.refundPageClosed('passport')), [dispatch]);

  const blocks = page.data ?? [];
  const {values, getHostProps, message, button} = useRefundFields(blocks);
  if (hasFailedFor(page, QUESTION) || page.data?.length === 0) {
    return <RetryButton onPress={load} />;
  }
  if (!page.data) {
    return <Loader style={styles.loader} />;
  }
  return (
    <FormPage
      testID="refundScanPassport"
      footer={
        <>
          <FormMessage message={message} />
          <Button
            {...button}
            type="primaryM"
            title="Отправить заявку"
            disabled={button.disabled || !values[PASSPORT]}
            testID="sendPassport"
          />
        </>
      }
    >
      <View>
        <ServerBlocks records={blocks} getHostProps={getHostProps} />
      </View>
    </FormPage>
  );
};

/** Large sums go only to people whose passport the shop has seen. */
const RefundScanPassportScreen = () => (
  <ProtectedForm>
    <PassportScan />
  </ProtectedForm>
);

export default RefundScanPassportScreen;

const styles = StyleSheet.create({loader: {flex: 1}});
