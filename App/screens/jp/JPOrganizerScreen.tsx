import {ItemList} from 'App/components/itemList/ItemList';
import {Separator} from 'App/components/ui/layout/Separator';
import {Notice} from 'App/components/ui/text/Notice';
import {useAppSelector} from 'App/helpers/hooks/store';
import {orderSelector} from 'App/store/order/draft';
import {selectJPDelivery} from 'App/store/order/organizers';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {partition} from 'es-toolkit/array/partition';
import {useState} from 'react';
import {View} from 'react-native';
import {JPOrganizerItem} from './JPOrganizerItem';
import {useOrganizers} from './useOrganizers';

const FOLDED_LINES = 7;

const OrganizerNotice = () => {
  const notice = useAppSelector(selectJPDelivery)?.notice;
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <View style={ApplicationStyles.layoutPadding}>
        <Notice
          text={notice}
          numberOfLines={isOpen ? undefined : FOLDED_LINES}
          noticeActionText={isOpen ? 'Свернуть' : 'Подробнее'}
          onPressNoticeAction={() => setIsOpen(!isOpen)}
          style={{marginTop: 16, marginBottom: 16}}
        />
      </View>
      <Separator />
    </>
  );
};

/** Organisers who can include this order in their joint purchase. The selected one comes first. */
const JPOrganizerScreen = () => {
  const list = useOrganizers();
  const purchaseId = useAppSelector(state => orderSelector(state).jp_purchase_id);
  const [chosen, others] = partition(
    list.items ?? [],
    ({jp_purchase}) => !!purchaseId && jp_purchase?.id === purchaseId,
  );
  return (
    <ItemList
      list={{...list, items: list.items && [...chosen, ...others]}}
      header={<OrganizerNotice />}
      renderItem={organizer => <JPOrganizerItem key={organizer.id} organizer={organizer} />}
      loader="spinner"
      testID="organizers"
    />
  );
};

export default JPOrganizerScreen;
