import {BottomBar} from 'App/components/ui/layout/BottomBar';
import {StyleSheet} from 'react-native';
import {Button, type ButtonType} from './Button';

export type BarButton = {
  title: string;
  /** Shown below the title. */
  sum?: string | number;
  onPress: () => void;
  disabled?: boolean;
  isLoading?: boolean;
  /**
   * By default, the last button is primary and the others are secondary. Ignored if there is a
   * `sum`.
   */
  type?: ButtonType;
  testID?: string;
};

export const ButtonBar = ({buttons}: {buttons: readonly BarButton[]}) =>
  buttons.length > 0 && (
    <BottomBar style={styles.bar}>
      {buttons.map(({title, sum, type, ...button}, index) => {
        const defaultType = index < buttons.length - 1 ? 'secondaryM' : 'primaryM';
        return (
          <Button
            key={title}
            {...button}
            type={sum ? 'subtitle' : (type ?? defaultType)}
            title={title}
            subtitle={sum ? String(sum) : undefined}
            style={styles.button}
          />
        );
      })}
    </BottomBar>
  );

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', columnGap: 8},
  button: {flex: 1},
});
