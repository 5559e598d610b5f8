import type {getCaptchaScript as get} from './getCaptchaScript';

/** The sample shop renders a check box instead of a provider's captcha. */
export const getCaptchaScript: typeof get = () => `<script>
  const successListeners = [];
  const render = (containerId, settings = {}) => {
    document.getElementById(containerId).innerHTML =
      '<label style="display: flex; gap: 12px; width: 240px; margin: auto; padding: 24px; border: 1px solid #bbb; border-radius: 4px; background: #fff; color: #333; font: 16px sans-serif">' +
      '<input type="checkbox" style="width: 20px; height: 20px; margin: 0"> Я не робот</label>';
    document.querySelector('input').onchange = ({target}) => {
      target.disabled = true;
      [settings.callback, ...successListeners].forEach(listener => listener && listener('sample'));
    };
  };
  window.grecaptcha = {render};
  window.smartCaptcha = {render, subscribe: (id, event, listener) => successListeners.push(listener)};
  addEventListener('DOMContentLoaded', () => window.onCaptchaLoad());
</script>`;
