import type {SplitInfo} from 'App/api/records/payment';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {paymentSplitActions} from 'App/store/order/paymentSplit';
import {toQueryKey} from 'App/store/pagedList';
import {selectDay} from 'App/store/stuff';
import type {ComponentType} from 'react';
import {DolyamiSplit} from './DolyamiSplit';
import {PlaitSplit} from './PlaitSplit';
import {PodeliSplit} from './PodeliSplit';
import {SberSplit} from './SberSplit';
import {YandexSplit} from './YandexSplit';

type Service = {
  /** The server's name of the service. */
  splitType: string;
  Widget: ComponentType<{info: SplitInfo; sum: number}>;
};

const {dolyami, plait, podeli, sberSplit, yandexSplit} = Constants.paymentTypes;

const SERVICES: Partial<Record<number, Service>> = {
  [dolyami]: {splitType: 'dolyami', Widget: DolyamiSplit},
  [plait]: {splitType: 'plait', Widget: PlaitSplit},
  [podeli]: {splitType: 'podeli', Widget: PodeliSplit},
  [sberSplit]: {splitType: 'plati-chastyami', Widget: SberSplit},
};

/** Payment schedule of a sum that is paid by instalments. */
export const SplitWidget = ({paymentTypeId, sum}: {paymentTypeId: number; sum: number}) => {
  const service = SERVICES[paymentTypeId];
  if (service) {
    return <ServerSplit {...service} sum={sum} />;
  }
  return paymentTypeId === yandexSplit ? <YandexSplit sum={sum} /> : null;
};

const ServerSplit = ({splitType, Widget, sum}: Service & {sum: number}) => {
  const dispatch = useAppDispatch();
  // Reload the schedule every day, because its first part is always due today.
  const day = useAppSelector(selectDay);
  const queryKey = toQueryKey({splitType, sum, day});
  const load = () => {
    dispatch(paymentSplitActions.getSplitInfoRequest({queryKey, splitType, sum}));
  };
  const {data, isCurrent, hasFailed} = useQuery(
    useAppSelector(({order}) => order.splitInfo),
    queryKey,
    load,
  );
  if (isCurrent && data) {
    return <Widget info={data} sum={sum} />;
  }
  return hasFailed ? (
    <RetryLine text="Не удалось загрузить график платежей." onPress={load} />
  ) : (
    <Loader size={20} style={{paddingVertical: 12}} />
  );
};
