import type {Agreement, AgreementScreen} from 'App/api/records/user';
import {ItemCheckBox} from 'App/components/ui/buttons/ItemCheckBox';
import {TextFromMultipleTemplate} from 'App/components/ui/text/TextFromMultipleTemplate';
import {multipleReplaceInTemplate} from 'App/helpers/text/templates';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type AgreementItemProps = {
  item: Agreement;
  screen: AgreementScreen;
  isChecked: boolean;
  /** Marks the consent in red if it is required but not checked. */
  withError: boolean;
  onPress: (item: Agreement) => void;
  openUrl: (url: string) => void;
};

const getPlainText = ({templates, data}: Agreement) =>
  multipleReplaceInTemplate(templates?.bottom_text, data)
    .map(({value}) => value)
    .join('');

export const AgreementItem = (props: AgreementItemProps) => {
  const {item, screen, isChecked, onPress, openUrl} = props;
  const isMissing = props.withError && !!item.isRequired && !isChecked;
  const isSignUp = screen === 'registration';
  const styles = useStyles();
  return (
    <View style={styles.row}>
      <TouchableOpacity
        onPress={() => onPress(item)}
        hitSlop={20}
        style={[styles.box, isSignUp && styles.lowerBox]}
        accessibilityRole="checkbox"
        accessibilityLabel={getPlainText(item)}
        aria-checked={isChecked}
        testID={`${item.name}-${isChecked}-${isMissing}`}
      >
        <ItemCheckBox isSelected={isChecked} />
      </TouchableOpacity>
      <TextFromMultipleTemplate
        template={item.templates?.bottom_text}
        data={item.data}
        textStyle={[isSignUp ? styles.signUpText : styles.orderText, isMissing && styles.error]}
        openUrl={openUrl}
        testID={item.name}
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {paddingLeft: 24, marginBottom: 24},
  box: {position: 'absolute', left: 0, top: 0},
  lowerBox: {top: 4},
  signUpText: Fonts.type.base16,
  orderText: {...Fonts.type.base12, color: theme.textMuted},
  error: {color: theme.error},
}));
