import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {BuyOutHeader} from './BuyOutBlock';

export const BuyOutModal = ({buyOut}: SheetParams['BuyOut']) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  return (
    <View style={ApplicationStyles.layoutPadding}>
      <BuyOutHeader buyOut={buyOut} />
      <View style={styles.description} testID="buyOutDescription">
        <FText style={styles.text}>{buyOut.subtitle}</FText>
        {!!buyOut.hint && <FText style={styles.hint}>{buyOut.hint}</FText>}
      </View>
      <Button
        type="primaryM"
        title="Понятно"
        onPress={() => dispatch(stuffActions.hideSwipeModal())}
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  description: {gap: 8, marginVertical: 16},
  text: {...Fonts.type.base14, color: theme.text},
  hint: {...Fonts.type.base12, color: theme.textSecondary},
}));
