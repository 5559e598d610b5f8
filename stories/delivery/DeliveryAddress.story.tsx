/*
 * Renders the delivery address forms for an organizer, for a foreign city and for post abroad. The
 * selected city comes from the store, while the form gets its organizer or service as a prop.
 */
import {AddressForm} from 'App/screens/delivery/address/AddressForm';
import {ForeignRussianPost} from 'App/screens/delivery/address/ForeignRussianPost';
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'DeliveryAddress'} satisfies StoryFile;

const ORGANIZER = {
  id: 4,
  jp_address_delivery: [
    {id: 1, text: 'Центр', sum: 0},
    {id: 2, text: 'Заречье', sum: 350},
  ],
};
const MINSK = {id: 1, country: 'BY', name_en: 'Minsk', country_name_en: 'Belarus'};

/**
 * The organizer list is put in the store for every story. `MINSK` has more fields than the
 * parameter type names, and they still reach the store.
 */
const show = (selectedCity: {id: number; country: string}, form: ReactNode) => () => (
  <MockStore
    state={{
      location: {selectedCity},
      order: {jpOrganizers: {items: [ORGANIZER], scope: '1/1'}},
    }}
  >
    <View style={{height: 560}}>{form}</View>
  </MockStore>
);

/**
 * `organizerId` has to match `ORGANIZER.id`, which is 4.
 */
export const ByOrganizer = show({id: 1, country: 'RU'}, <AddressForm organizerId={4} />);
export const ByOrganizerDark = ByOrganizer;
export const Abroad = show(MINSK, <AddressForm service={{id: 3}} />);
export const AbroadDark = Abroad;
export const PostAbroad = show(MINSK, <ForeignRussianPost service={{id: 47}} />);
export const PostAbroadDark = PostAbroad;
