import type {Item} from 'App/api/records/item';
import {FText} from 'App/components/ui/text/FText';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {View} from 'react-native';
import {CharacteristicRow} from './CharacteristicRow';

type NutritionFactsProps = {nutritionFacts: NonNullable<Item['nutritionFacts']>};

export const NutritionFacts = ({nutritionFacts}: NutritionFactsProps) => {
  const theme = useTheme();
  return (
    <View style={{marginTop: 24, paddingHorizontal: LAYOUT_INDENT}}>
      <FText
        style={{...Fonts.type.bold16, marginBottom: 16, color: theme.text}}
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
