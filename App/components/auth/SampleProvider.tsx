import {FormPage} from 'App/components/forms/FormPage';
import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {Provider} from 'App/helpers/user/providers';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

type SampleProviderProps = {clientId: Provider; onVisit: (address: string) => void};

const {domainName} = Constants;

/** Where the pages of each provider lead whom they let in. */
const getAddress = (clientId: Provider, token: string) => {
  switch (clientId) {
    case 'sberid':
      return `${domainName}/`;
    case 'mts':
      return `${domainName}/oauth-registration/`;
    default:
      return `${domainName}/oauth/?authclient=${clientId}#access_token=${token}`;
  }
};

/** The sample shop's own provider: it lets anybody in, or not. */
export const SampleProvider = ({clientId, onVisit}: SampleProviderProps) => {
  const styles = getStyles(useIsDarkMode());
  return (
    <FormPage testID="sampleProvider">
      <FText style={styles.text}>
        Здесь покупатель входит на&nbsp;странице выбранного сервиса. Магазин-пример показывает
        вместо неё эту.
      </FText>
      {clientId !== 'mts' && (
        <Button
          title="Войти как Анна Соколова"
          onPress={() => onVisit(getAddress(clientId, 'anna'))}
        />
      )}
      {clientId !== 'sberid' && (
        <Button
          title="Войти как новый покупатель"
          onPress={() => onVisit(getAddress(clientId, 'new'))}
        />
      )}
      <Button
        type="secondaryS"
        title="Отказаться"
        onPress={() => onVisit(`${domainName}/oauth/?error=access_denied`)}
      />
    </FormPage>
  );
};

const getStyles = themed(isDarkMode => ({
  text: {...Fonts.type.base16, color: isDarkMode ? Colors.white : Colors.grey87},
}));
