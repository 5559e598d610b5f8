import {PausePage} from './PausePage';

type AwayPageProps = {
  title: string;
  /** The browser has refused to open the page. */
  isRefused?: boolean;
  onOpen: () => void;
  onCancel: () => void;
};

/** The buyer is busy with a page outside the app. */
export const AwayPage = ({title, isRefused, onOpen, onCancel}: AwayPageProps) => (
  <PausePage
    title={title}
    text={isRefused ? 'Откройте её кнопкой' : 'Закончите там и\u00a0вернитесь сюда'}
    button={{title: isRefused ? 'Открыть' : 'Открыть ещё раз', onPress: onOpen}}
    secondButton={{title: 'Отменить', onPress: onCancel}}
    testID="awayPage"
  />
);
