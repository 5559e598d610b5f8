import type {Item} from 'App/api/records/item';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {View} from 'react-native';
import {CharacteristicRow} from './CharacteristicRow';

type NutritionFactsProps = {nutritionFacts: NonNullable<Item['nutritionFacts']>};

/** What food is worth. */
export const NutritionFacts = ({nutritionFacts}: NutritionFactsProps) => {
  const isDarkMode = useIsDarkMode();
  return (
    <View style={{marginTop: 24, paddingHorizontal: LAYOUT_INDENT}}>
      <FText
        style={{
          ...Fonts.type.bold16,
          marginBottom: 16,
          color: isDarkMode ? Colors.white : Colors.grey87,
        }}
        accessibilityRole="header"
      >
        Пищевая ценность на 100 г
      </FText>
      {nutritionFacts.map(({label, text}) => (
        <CharacteristicRow
          key={label}
          isBold
          characteristic={{label: `${label}:`, values: [{value: text}]}}
        />
      ))}
    </View>
  );
};
