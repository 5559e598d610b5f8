import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Button} from 'App/components/ui/buttons/Button';
import {Constants} from 'App/config/Constants';
import {StyleSheet, View} from 'react-native';

const {privatePerson, legalEntity, business, selfEmployed} = Constants.personTypes;

/**
 * Tabs for people and for companies. Each tab also covers a variant: self-employed people or sole
 * traders.
 */
const TABS = [
  {...privatePerson, variant: selfEmployed.id},
  {...legalEntity, variant: business.id},
];

type PersonTypeBlockProps = {
  personType?: number;
  onPress: (tab: 'person' | 'company') => void;
};

export const PersonTypeBlock = ({personType, onPress}: PersonTypeBlockProps) => (
  <View style={styles.tabs}>
    {TABS.map(({id, name, variant}) => {
      const isChecked = personType === id || personType === variant;
      return (
        <Button
          key={id}
          type={isChecked ? 'primaryS' : 'secondaryS'}
          title={name}
          isOn={isChecked}
          onPress={() => {
            IvuAnalytics.checkoutClickElement('click', `tab-person-type-${id}`, 'recipient_data');
            if (!isChecked) {
              onPress(id === privatePerson.id ? 'person' : 'company');
            }
          }}
          testID={`personType${id}`}
        />
      );
    })}
  </View>
);

const styles = StyleSheet.create({tabs: {flexDirection: 'row', gap: 16}});
