import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';

export const RefundSent = () => {
  const dispatch = useAppDispatch();
  return <EmptyData type="refundSuccess" onPress={() => dispatch(stuffActions.hideSwipeModal())} />;
};
