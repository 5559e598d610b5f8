import type {SplitInfo} from 'App/api/records/payment';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {paymentSplitActions} from 'App/store/order/paymentSplit';
import {hasFailedFor} from 'App/store/query';
import {selectDay} from 'App/store/stuff';
import type {ComponentType} from 'react';
import {DolyamiSplit} from './DolyamiSplit';
import {PlaitSplit} from './PlaitSplit';
import {PodeliSplit} from './PodeliSplit';
import {SberSplit} from './SberSplit';
import {YandexSplit} from './YandexSplit';

type Service = {
  /** The server's name for it. */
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

/** How a sum divides where it is paid by instalments. */
export const SplitWidget = ({paymentTypeId, sum}: {paymentTypeId: number; sum: number}) => {
  const service = SERVICES[paymentTypeId];
  if (service) {
    return <ServerSplit {...service} sum={sum} />;
  }
  return paymentTypeId === yandexSplit ? <YandexSplit sum={sum} /> : null;
};

const ServerSplit = ({splitType, Widget, sum}: Service & {sum: number}) => {
  const dispatch = useAppDispatch();
  const query = useAppSelector(({order}) => order.splitInfo);
  // The first part is due today.
  const day = useAppSelector(selectDay);
  const queryKey = JSON.stringify([splitType, sum, day]);
  const load = () => {
    dispatch(paymentSplitActions.getSplitInfoRequest({queryKey, splitType, sum}));
  };
  useQueryLoader(query, queryKey, load);
  if (query.loadedKey === queryKey && query.data) {
    return <Widget info={query.data} sum={sum} />;
  }
  return hasFailedFor(query, queryKey) ? (
    <RetryLine text="Не удалось загрузить график платежей." onPress={load} />
  ) : (
    <Loader size={20} style={{paddingVertical: 12}} />
  );
};
