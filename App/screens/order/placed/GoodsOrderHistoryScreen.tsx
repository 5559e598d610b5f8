import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {stuffActions} from 'App/store/stuff';
import {useEffect} from 'react';
import {History} from './History';

/** The goods that the buyer has received. */
const GoodsOrderHistoryScreen = (props: ScreenProps<'GoodsOrderHistory'>) => {
  const {navigation, route} = props;
  const {query, showInfoBlock, claimId} = route.params;
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (showInfoBlock && claimId) {
      navigation.setParams({showInfoBlock: false});
      dispatch(
        stuffActions.showToastMessage({
          toastType: Constants.toastType.success,
          text: `Претензия № ${claimId} успешно оформлена и будет рассмотрена в течение 5 рабочих дней.`,
        }),
      );
    }
  }, [dispatch, navigation, showInfoBlock, claimId]);
  return (
    <History
      {...props}
      name="GoodsOrderHistory"
      notFound="emptyClaimItemNotFound"
      listProps={{isSearch: !!query}}
    />
  );
};

export default GoodsOrderHistoryScreen;
