/*
 * Loads the server's blocks for the passport page and renders them as the last form of a refund.
 * `useRefundFields` ties the fields to the refund draft in the store, so pressing the button
 * validates the whole refund, not just this file. The blocks live in the store under the page
 * `passport` and are dropped on unmount.
 */
import {ServerBlocks} from 'App/components/blocks/ServerBlocks';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {Button} from 'App/components/ui/buttons/Button';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {refundFormActions, selectRefundPage} from 'App/store/order/refundForm';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {PASSPORT, useRefundFields} from './useRefundFields';

/**
 * The request and `useQuery` must get the same key, as it ties the loaded blocks to this query.
 */
const QUERY_KEY = 'passport';

const PassportScan = () => {
  const dispatch = useAppDispatch();
  const load = () =>
    dispatch(
      refundFormActions.refundPageRequest({
        page: 'passport',
        uri: AppConfig.refundScanPassportApiUrl,
        queryKey: QUERY_KEY,
      }),
    );
  const {data, hasFailed} = useQuery(
    useAppSelector(state => selectRefundPage(state, 'passport')),
    QUERY_KEY,
    load,
  );
  // Remove the scan from memory when the page closes.
  useEffect(() => () => void dispatch(refundFormActions.refundPageClosed('passport')), [dispatch]);

  // While nothing is loaded, an empty list stands in for the blocks, because `useRefundFields` is
  // a hook and has to run on each render, before the early returns below.
  const blocks = data ?? [];
  const {values, getHostProps, message, button} = useRefundFields(blocks);
  // This check comes before the one for the loader: after a failure without data, the loader would
  // otherwise hide the retry button. An empty list counts as a failure too, since a page without
  // fields can't be filled in.
  if (hasFailed || data?.length === 0) {
    return <RetryButton onPress={load} />;
  }
  if (!data) {
    return <Loader style={styles.loader} />;
  }
  // `disabled` follows the spread and overrides it, so it repeats `button.disabled`, which is true
  // offline.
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

/** Asks for a scan of the user's passport, which is required to refund a large sum. */
const RefundScanPassportScreen = () => (
  <ProtectedForm>
    <PassportScan />
  </ProtectedForm>
);

export default RefundScanPassportScreen;

const styles = StyleSheet.create({loader: {flex: 1}});
