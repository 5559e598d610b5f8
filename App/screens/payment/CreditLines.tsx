import type {OrderPayment} from 'App/api/records/payment';
import {Button} from 'App/components/ui/buttons/Button';
import {RadioButton} from 'App/components/ui/buttons/RadioButton';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {formatDate, parseDate} from 'App/helpers/dates/dates';
import {formatNumber} from 'App/helpers/text/numbers';
import {described} from 'App/platform/described';
import {Fonts} from 'App/theme/Fonts';
import {Images} from 'App/theme/Images';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';

type CreditLinesProps = {
  lines: NonNullable<OrderPayment['credit_limits']>;
  onPay: (contactNumber?: string) => void;
};

export const CreditLines = ({lines, onPay}: CreditLinesProps) => {
  const styles = useStyles();
  const [selectedNumber, setSelectedNumber] = useState(lines[0]?.contact_number);
  return (
    <SheetScrollView contentContainerStyle={styles.sheet}>
      <ImageWithErrorHandler
        source={Images.sberBusinessRow}
        style={styles.logo}
        resizeMode="contain"
      />
      <FText style={styles.title} accessibilityRole="header">
        Вам доступно несколько кредитных линий. С какой оплатить счёт?
      </FText>
      <View accessibilityRole="radiogroup" style={styles.lines}>
        {lines.map(({contact_number, limit, start_date}) => {
          const date = parseDate(start_date);
          return (
            <TouchableOpacity
              key={contact_number}
              style={styles.line}
              onPress={() => setSelectedNumber(contact_number)}
              accessibilityRole="radio"
              accessibilityLabel={`Лимит ${limit}`}
              {...described(date && `Кредитная линия от ${formatDate(date, 'DD.MM.YY')}`)}
              aria-checked={contact_number === selectedNumber}
            >
              <RadioButton isChecked={contact_number === selectedNumber} />
              <FText style={styles.text}>
                Лимит {formatNumber(limit)}
                {'\u2009'}₽{!!date && ` (Кредитная линия от ${formatDate(date, 'DD.MM.YY')})`}
              </FText>
            </TouchableOpacity>
          );
        })}
      </View>
      <Button
        type="primaryS"
        title="Оплатить"
        onPress={() => onPay(selectedNumber)}
        style={styles.button}
      />
    </SheetScrollView>
  );
};

const useStyles = themed(theme => ({
  sheet: {alignItems: 'center', gap: 16, paddingHorizontal: 16, paddingBottom: 40},
  logo: {width: 192, height: 32},
  title: {...Fonts.type.bold16, textAlign: 'center', color: theme.text},
  lines: {alignSelf: 'stretch'},
  line: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48},
  text: {...Fonts.type.base16, flex: 1, color: theme.text},
  button: {width: 180},
}));
