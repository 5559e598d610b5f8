import type {UserDeliveryAddress} from 'App/api/records/delivery';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {useRefetchOnMount} from 'App/helpers/hooks/useRefetchOnMount';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import type {PlaceInput} from 'App/store/daData';
import {addressDeliveryActions, selectUserAddresses} from 'App/store/order/addressDelivery';
import {selectUserID} from 'App/store/user';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

type UserAddressRowProps = {
  address: UserDeliveryAddress;
  onPress: (input: PlaceInput) => void;
  testID: string;
};

const UserAddressRow = ({address, onPress, testID}: UserAddressRowProps) => {
  const styles = useStyles();
  const {name, settlement, street, house_num, flat_num} = address;
  const house = [street, house_num].filter(Boolean).join(' ');
  const text = [settlement?.name, house, flat_num].filter(Boolean).join(', ');
  return (
    <TouchableOpacity
      style={styles.chip}
      onPress={() => onPress({text, kladrId: settlement?.kladr_id})}
      accessibilityRole="button"
      accessibilityLabel={name || text}
      testID={testID}
    >
      <FText style={styles.text} numberOfLines={1}>
        {name || text}
      </FText>
    </TouchableOpacity>
  );
};

/** Loads the addresses of the user's earlier deliveries. Guests have none. */
export const useSavedAddresses = () => {
  const dispatch = useAppDispatch();
  const userId = useAppSelector(selectUserID);
  const queryKey = String(userId);
  const load = () => dispatch(addressDeliveryActions.userAddressesRequest(queryKey));
  const {data, isCurrent} = useQuery(useAppSelector(selectUserAddresses), queryKey, load, !!userId);
  useRefetchOnMount(isCurrent, load);
  return (isCurrent && data) || [];
};

type SavedAddressesProps = {
  addresses: UserDeliveryAddress[];
  onPress: (input: PlaceInput) => void;
};

export const SavedAddresses = ({addresses, onPress}: SavedAddressesProps) => {
  const styles = useStyles();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={styles.row}
    >
      {addresses.map((address, index) => (
        <UserAddressRow
          key={address.id ?? index}
          address={address}
          onPress={onPress}
          testID={`userSavedAddress-${index}`}
        />
      ))}
    </ScrollView>
  );
};

const useStyles = themed(theme => ({
  list: {position: 'absolute', top: 0, left: 0, right: 0, flexGrow: 0},
  row: {gap: 8, paddingHorizontal: 16, paddingVertical: 12},
  chip: {
    height: 40,
    maxWidth: 260,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 20,
    backgroundColor: theme.control,
    boxShadow: `0 2px 8px ${Colors.black24}`,
  },
  text: {...Fonts.type.bold14, color: theme.text},
}));
